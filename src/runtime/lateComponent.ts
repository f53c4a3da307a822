import { defineAsyncComponent, type Component } from 'vue'

/** in milliseconds */
const FIRST_PAUSE = 500
const LONGEST_PAUSE = 8000

/** Code that is fetched when it is first needed. A poor line delays it: it is asked for until it has come. */
export async function fetchCode<Code>(load: () => Promise<Code>): Promise<Code> {
  for (let pause = FIRST_PAUSE; ; pause = Math.min(2 * pause, LONGEST_PAUSE)) {
    try {
      return await load()
    } catch (error) {
      if (pause === FIRST_PAUSE) reportError(error)
    }
    await new Promise(resolve => setTimeout(resolve, pause))
  }
}

/** For what a page can do without at first: `const Login = lateComponent(() => import('./Login.vue'))`. */
export const lateComponent = <Late extends Component>(load: () => Promise<{ default: Late }>): Late =>
  defineAsyncComponent(async () => (await fetchCode(load)).default)
