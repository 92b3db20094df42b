/*
 * Sets out which lint rules hold for which part of the project. General TypeScript and Vue rules
 * come first; the project's own rules on imports, styles and phones are then bound to folders, and
 * screens in `features` and `kit` are kept from calling the server or raising dialogs themselves.
 * The last entry names no files and so adds its rules wherever the linter looks.
 */
import vue from 'eslint-plugin-vue'
import { defineConfig, globalIgnores } from 'eslint/config'
import ts from 'typescript-eslint'
import imports from './eslint.imports.js'
import phones, { plainText } from './eslint.phones.js'
import styles from './eslint.styles.js'

/**
 * Order counts: where entries set the same rule for a file, the later one wins, so what is
 * switched off for Vue must stay below the recommended sets. `project/phones` relies on the plugin
 * that the entry for `src` and `platform` registers.
 */
export default defineConfig([
  globalIgnores(['dist', '.vite', 'node_modules']),
  ...ts.configs.recommended,
  ...vue.configs['flat/recommended'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
    rules: {
      'vue/html-indent': 'off',
      'vue/max-attributes-per-line': 'off',
      'vue/singleline-html-element-content-newline': 'off',
      'vue/html-self-closing': 'off',
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/no-v-html': 'error',
    },
  },
  {
    files: ['{src,platform}/**'],
    plugins: { project: { rules: { imports, phones, styles } } },
    rules: { 'project/imports': 'error', 'project/styles': 'error' },
  },
  { files: ['src/**/*.css'], languageOptions: { parser: plainText } },
  { files: ['src/**'], ignores: ['**/*.test.ts'], rules: { 'project/phones': 'error' } },
  {
    files: ['src/{features,kit}/**'],
    ignores: ['**/*.test.ts', '**/*.showcase.vue'],
    rules: {
      'no-restricted-globals': ['error', { name: 'fetch', message: 'A screen reaches the server through its host.' }],
      'no-restricted-imports': ['error', { patterns: [
        { regex: 'core/requests/(mainRequests|frameworkRequests|send)$', message: 'A screen reaches the server through its host.' },
        { regex: 'core/feedback/(dialog|loading)$', allowTypeImports: true, message: 'The host asks and masks, and never over a foreign page.' },
      ] }],
    },
  },
  {
    rules: {
      // It measures plain TypeScript too. A string of 100 characters or more, or a drawing's path, may run over.
      'vue/max-len': ['error', { code: 160, ignorePattern: `^([^']|'[^']*')*'[^']{100,}'|^ *d="` }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'always' }],
    },
  },
])
