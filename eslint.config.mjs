/*
 * Sets the lint rules of the whole workspace: which folder may import which, what application code
 * may no longer take, and what templates must respect. The constants hold the longer pieces, and
 * defineConfig at the end ties them to sets of files. Several of its blocks can match one file,
 * and for a given rule the later block wins, so their order matters.
 */
import angular from 'angular-eslint';
import prettier from 'eslint-config-prettier/flat';
import boundaries from 'eslint-plugin-boundaries';
import { defineConfig, globalIgnores } from 'eslint/config';
import tseslint from 'typescript-eslint';
import { noCircle } from './tools/lint/no-circle.mjs';

/**
 * Prefix of the element patterns and of the globs below. Each folder directly under it, other than
 * core and shared, counts as an area; its name is captured so that an area may import itself but
 * not a neighbour. If the application moves, the paths that spell out apps/qeb have to follow.
 */
const app = 'apps/qeb/src/app';

/** Which way imports run: area -> shared -> core -> libs. The last policy that matches an import decides. */
const arrows = {
  files: ['**/*.ts'],
  plugins: { boundaries },
  settings: {
    'import/resolver': { node: { extensions: ['.ts'] } },
    'boundaries/elements': [
      { type: 'core', pattern: `${app}/core` },
      { type: 'shared', pattern: `${app}/shared` },
      { type: 'area', pattern: `${app}/*`, capture: ['area'] },
      { type: 'frame', pattern: 'apps/qeb/src' },
      { type: 'back-end', pattern: 'apps/backend' },
      { type: 'lib', pattern: 'libs/*', capture: ['lib'] },
    ].map(element => ({ ...element, partialMatch: false })),
  },
  rules: {
    'boundaries/dependencies': [
      'error',
      {
        default: 'allow',
        policies: [
          {
            from: { element: { type: 'core' } },
            disallow: { to: { element: { type: ['shared', 'area'] } } },
            message: 'core serves every area and knows none: move what both need into core.',
          },
          {
            from: { element: { type: 'shared' } },
            disallow: { to: { element: { type: 'area' } } },
            message: 'A shared widget knows no area: give it what it shows through its inputs.',
          },
          {
            from: { element: { type: 'area' } },
            disallow: {
              to: { element: { type: 'area', captured: { area: '!{{from.element.captured.area}}' } } },
            },
            message: 'An area knows no other area: move what both need into core or shared.',
          },
          {
            from: { element: { type: 'back-end' } },
            disallow: { to: { element: { type: ['core', 'shared', 'area', 'frame'] } } },
            message:
              'The back end shares only libs with the application: move what both need into @zuv/models.',
          },
          {
            from: { element: { type: 'lib' } },
            disallow: { to: { element: { type: ['core', 'shared', 'area', 'frame', 'back-end'] } } },
            message: 'A library knows no application: hand it what it needs through a token or an argument.',
          },
        ],
      },
    ],
  },
};

/** No page needs them. */
const deprecated = [
  { group: ['@zuv/ui'], message: 'Deprecated: take the widgets of shared/.' },
  { group: ['**/build-url-old'], message: 'Deprecated: take backEndUrl().' },
  {
    group: ['**/currency-format.directive'],
    message: 'Deprecated: PhoneMaskDirective formats euros. Take the amount field of shared/forms.',
  },
];

/**
 * Matched on the exact module name. The store is closed to screens altogether, but of the HTTP
 * module just HttpClient is, so its other exports can still be imported. Screens here means
 * component and directive files; a facade in a file of another kind isn't held by this list.
 */
const notInScreens = [
  { name: '@ngxs/store', message: 'A screen never sees the store: ask a facade.' },
  {
    name: '@angular/common/http',
    importNames: ['HttpClient'],
    message: 'A screen sends no request: ask a facade.',
  },
];

/**
 * The block for components and directives repeats the deprecated patterns because ESLint replaces
 * a rule's options instead of merging them: with notInScreens alone, those files could import
 * deprecated code again. The promise rules need type information, so a linted TypeScript file has
 * to belong to one of the listed tsconfig projects. Inline templates are extracted by the
 * processor and then checked as HTML by the template block. Prettier's entry comes last, to turn
 * off formatting rules that the earlier ones may have switched on.
 */
export default defineConfig(
  globalIgnores(['dist/', '.angular/', '.cache/', 'android/', 'ios/', 'apps/qeb/public/']),
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.recommended, angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    languageOptions: {
      parserOptions: {
        project: ['apps/qeb/tsconfig.spec.json', 'apps/backend/tsconfig.json', 'e2e/tsconfig.json'],
        tsconfigRootDir: import.meta.dirname,
      },
    },
    rules: {
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
      '@typescript-eslint/await-thenable': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      // Outputs keep their agreed names: "scroll", "error", "cancel".
      '@angular-eslint/no-output-native': 'off',
    },
  },
  arrows,
  {
    files: ['**/*.ts'],
    plugins: { house: { rules: { 'no-circle': noCircle } } },
    rules: { 'house/no-circle': 'error' },
  },
  {
    files: [`${app}/**/*.ts`],
    ignores: ['**/*.spec.ts', `${app}/samples/**`],
    rules: { 'no-restricted-imports': ['error', { patterns: deprecated }] },
  },
  {
    files: [`${app}/**/*.{component,directive}.ts`],
    ignores: [`${app}/samples/**`],
    rules: { 'no-restricted-imports': ['error', { patterns: deprecated, paths: notInScreens }] },
  },
  {
    files: ['apps/qeb/src/**/*.ts', 'libs/**/*.ts'],
    ignores: ['**/core/utils/log.ts', '**/*.spec.ts'],
    rules: {
      'no-restricted-globals': [
        'error',
        { name: 'console', message: 'Write through core/utils/log.ts: it masks tokens in addresses.' },
      ],
    },
  },
  {
    files: ['**/*.html'],
    ignores: ['**/index.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
  prettier,
);
