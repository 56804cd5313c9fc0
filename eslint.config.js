import { readdirSync } from 'node:fs'
import formatted from 'eslint-config-prettier'
import compat from 'eslint-plugin-compat'
import importX from 'eslint-plugin-import-x'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** The folders of `src` from the bottom up. Each may import only from those before it. */
const floors = ['platform', 'util', 'api', 'store', 'common', 'components', 'features', 'pages', 'start', 'routes']

const directions = floors.slice(0, -1).map((folder, floor) => ({
  target: `src/${folder}`,
  from: floors.slice(floor + 1).map(above => `src/${above}`),
  message: 'Imports point one way: pages → features → components → common → store → api → util → platform.',
}))

const packages = readdirSync('src/pages').map(name => ({
  target: `src/pages/${name}`,
  from: 'src/pages',
  except: [`./${name}`],
  message: 'Pages of one package never import pages of another; what two need moves down.',
}))

const tooYoung = 'Phones with Chrome 92 or iOS 15 do not have it.'

export default ts.config(
  { ignores: ['dist', '.cache', 'android', 'ios', 'node_modules', 'public', 'src/components/components.d.ts'] },
  ts.configs.recommended,
  vue.configs['flat/recommended'],
  formatted,
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
    rules: {
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/no-v-html': 'error',
    },
  },
  {
    plugins: { 'import-x': importX },
    settings: {
      'import-x/resolver': { typescript: true, node: true },
      'import-x/parsers': { '@typescript-eslint/parser': ['.ts'] },
    },
    rules: {
      'import-x/no-cycle': 'error',
      'import-x/no-restricted-paths': ['error', { zones: [...directions, ...packages] }],
      'no-console': ['error', { allow: ['debug', 'warn', 'error'] }],
      'no-empty': 'error',
      'max-lines': ['error', { max: 250, skipBlankLines: true }],
      'no-undef': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
    },
  },
  {
    files: ['src/**'],
    ignores: ['**/*.test.ts'],
    plugins: { compat },
    settings: {
      browsers: ['chrome 92', 'ios_saf 15.6'],
      // Features that the app may use although Chrome 92 or iOS 15 lacks them: index.html supplies them, or the app
      // checks first whether they exist.
      polyfills: ['Object.hasOwn', 'Navigation', 'navigator.userActivation'],
    },
    rules: {
      'compat/compat': 'error',
      // Forbids functions that Chrome 92 or iOS 15 lacks, but that the rule `compat/compat` does not know.
      'no-restricted-properties': [
        'error',
        ...['timeout', 'any'].map(property => ({ object: 'AbortSignal', property, message: tooYoung })),
        ...['throwIfAborted', 'canParse', 'checkVisibility'].map(property => ({ property, message: tooYoung })),
      ],
      'no-restricted-syntax': [
        'error',
        {
          selector:
            "CallExpression[callee.property.name='catch'] > ArrowFunctionExpression:matches([body.type='Identifier'][body.name='undefined'], [body.type='BlockStatement'][body.body.length=0])",
          message:
            'This hides mistakes, too. Let a refusal fall, or take .catch(doWithout) to go on without the result.',
        },
        // Forbids lookbehind in regular expressions: iOS 15 takes it for a syntax error, and then runs nothing of the
        // file.
        { selector: 'Literal[regex.pattern=/\\(\\?<[=!]/]', message: tooYoung },
      ],
    },
  },
  {
    files: ['src/**/*.ts', 'src/**/*.vue'],
    ignores: ['**/*.test.ts'],
    languageOptions: {
      parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname, extraFileExtensions: ['.vue'] },
    },
    rules: {
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
      '@typescript-eslint/return-await': ['error', 'in-try-catch'],
    },
  },
  // Scripts may print to the terminal.
  { files: ['scripts/**'], rules: { 'no-console': 'off' } },
)
