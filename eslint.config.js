import { readdirSync } from 'node:fs'
import formatted from 'eslint-config-prettier'
import importX from 'eslint-plugin-import-x'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** Each folder with those that it may not import: pages → components → common, store, api, util → platform. */
const layers = [
  ['platform', ['util', 'api', 'store', 'common', 'components', 'pages', 'start', 'routes']],
  ['util', ['api', 'store', 'common', 'components', 'pages', 'start', 'routes']],
  ['api', ['store', 'common', 'components', 'pages', 'start', 'routes']],
  ['store', ['components', 'pages', 'start', 'routes']],
  ['common', ['components', 'pages', 'start', 'routes']],
  ['components', ['pages', 'start', 'routes']],
  ['pages', ['start', 'routes']],
  ['start', ['routes']],
]

/** Pages of one package know nothing of another's; what two need moves down. */
const packages = readdirSync('src/pages').map(name => ({
  target: `src/pages/${name}`,
  from: 'src/pages',
  except: [`./${name}`],
  message: 'Pages of one package never import pages of another; what two need moves down.',
}))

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
      'import-x/no-restricted-paths': ['error', { zones: packages }],
      'no-console': ['error', { allow: ['warn', 'error'] }],
      'no-empty': 'error',
      'max-lines': ['error', { max: 250, skipBlankLines: true }],
      'no-undef': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
    },
  },
  // The commands talk to whoever runs them.
  { files: ['scripts/**'], rules: { 'no-console': 'off' } },
  ...layers.map(([folder, banned]) => ({
    files: [`src/${folder}/**`],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              group: banned.flatMap(other => [`@/${other}`, `@/${other}/*`, `@/${other}/**`]),
              message: 'Imports point one way: pages → components → common, store, api, util → platform.',
            },
          ],
        },
      ],
    },
  })),
)
