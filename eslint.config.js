import prettier from 'eslint-config-prettier'
import compat from 'eslint-plugin-compat'
import es from 'eslint-plugin-es-x'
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

/** Web functions that the oldest phones lack, and that the rules for these don't know. */
const tooYoung = [
  { object: 'AbortSignal', property: 'any' },
  { object: 'AbortSignal', property: 'timeout' },
  { property: 'throwIfAborted' },
  { object: 'URL', property: 'canParse', message: 'Take `urlOf`.' },
  { object: 'URL', property: 'parse', message: 'Take `urlOf`.' },
]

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
  {
    // What the oldest phones lack, which package.json names.
    files: ['src/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts'],
    extends: [compat.configs['flat/recommended'], es.configs['flat/restrict-to-es2022']],
    rules: {
      'no-restricted-properties': ['error', ...tooYoung],
      'es-x/no-regexp-lookbehind-assertions': 'error',
      // These two they know already.
      'es-x/no-array-prototype-findlast-findlastindex': 'off',
    },
  },
  ...roomRules,
  ...areaRules,
  prettier,
)
