import prettier from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import globals from 'globals'
import typescript from 'typescript-eslint'

/** The rooms of `src/` from the ground up. A room may use those before it, never those after it. */
const rooms = ['utils', 'runtime', 'app', 'store', 'server', 'analytics', 'payment', 'components', 'pages']

const typedRoutes = {
  name: '@/runtime/pages',
  importNames: ['navigateTo', 'redirectTo', 'reLaunch', 'switchTab'],
  message:
    'Use openPage, replacePage, relaunch or openLink of app/openPage: the compiler knows their routes.',
}

const roomRules = rooms.map((room, floor) => ({
  files: [`src/${room}/**/*.{ts,vue}`],
  ignores: ['**/*.test.ts'],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        paths: ['components', 'pages'].includes(room) ? [typedRoutes] : [],
        patterns: rooms.slice(floor + 1).map(upper => ({
          group: [`@/${upper}/**`],
          message: `"${room}" lies below "${upper}": offer a hook and let main.ts plug the upper room in.`,
        })),
      },
    ],
  },
}))

/** Nobody at the clinic imports an area, not even another one. */
const areaRules = [
  { files: ['clinic/area/*.ts'], regex: '^\\./' },
  { files: ['clinic/*/**/*.ts'], ignores: ['clinic/area/**', '**/*.test.ts'], regex: '/area/' },
].map(({ regex, ...where }) => ({
  ...where,
  rules: {
    'no-restricted-imports': [
      'error',
      { patterns: [{ regex, message: 'What others need of an area belongs into a room beside `area/`.' }] },
    ],
  },
}))

export default typescript.config(
  { ignores: ['dist', 'dist-test', 'node_modules'] },
  ...typescript.configs.recommended,
  ...vue.configs['flat/recommended'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: typescript.parser }, globals: globals.browser },
  },
  {
    rules: {
      'no-undef': 'off',
      'prefer-const': 'error',
      'no-restricted-properties': [
        'error',
        { object: 'URL', property: 'canParse', message: 'iOS 16 lacks it: take `urlOf`.' },
        { object: 'URL', property: 'parse', message: 'iOS 16 lacks it: take `urlOf`.' },
      ],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/no-v-html': 'error',
      'vue/v-bind-style': ['error', 'shorthand', { sameNameShorthand: 'always' }],
      'vue/component-api-style': ['error', ['script-setup']],
      'vue/block-order': ['error', { order: ['script', 'template', 'style'] }],
    },
  },
  {
    // What may be missing stands in no sentence: patients would read "undefined".
    files: ['src/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts'],
    languageOptions: {
      parserOptions: {
        parser: typescript.parser,
        project: './tsconfig.json',
        extraFileExtensions: ['.vue'],
      },
    },
    rules: {
      '@typescript-eslint/restrict-template-expressions': [
        'error',
        { allowNullish: false, allowNumber: true, allowBoolean: true, allowAny: true, allowArray: true },
      ],
      // An answer that is still to come is no "yes".
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
    },
  },
  ...roomRules,
  ...areaRules,
  prettier,
)
