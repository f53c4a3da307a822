import { createApp, type Component } from 'vue'

/** Draws a component beside the app's own tree until it emits `answer`. */
export function present<Answer>(component: Component, props: object, ground: Element): Promise<Answer> {
  return new Promise(resolve => {
    const place = ground.appendChild(document.createElement('div'))
    const app = createApp(component, {
      ...props,
      onAnswer(answer: Answer) {
        app.unmount()
        place.remove()
        resolve(answer)
      },
    })
    app.mount(place)
  })
}
