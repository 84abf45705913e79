/*
 * Builds the lint rules of the project, and above all the map of which folder may import which.
 * The floors of lib/data are turned into entries of the same shape as the handwritten ones, and
 * both are merged into one table of layers. That table is handed as an option to the import rule,
 * which takes from each entry the allowed paths and a hint on what to do instead. The exported
 * list then switches rules on and off by file pattern, where a later block overrides an earlier
 * one.
 */
import reactHooks from 'eslint-plugin-react-hooks';
import tseslint from 'typescript-eslint';
import { circleRule } from './scripts/circleRule.mjs';
import { importRule } from './scripts/importRule.mjs';

/**
 * Spread into most lists below, so a path added here opens to nearly all layers at once. The
 * screens name lib/types by itself and would not get it.
 */
const format = ['lib/types', 'lib/platformConstants'];
/**
 * What components, shell and context may build on. It contains lib/data, so a layer that must not
 * know the data takes format instead.
 */
const runtime = [...format, 'lib/context', 'lib/data'];

/** The floors of lib/data, from the ground up. What shares a floor may import each other. */
const floors = [
  ['model'],
  ['protocol'],
  ['slices'],
  ['state'],
  ['context'],
  ['middleware'],
  ['services'],
  ['bindings', 'filters'],
  ['dependencies'],
  ['actions'],
].map((floor) => floor.map((name) => `lib/data/${name}`));

/**
 * Gives pairs of a path and its entry, for Object.fromEntries. The slice runs to height + 1, so a
 * floor includes itself: slices, at height 2, may import model, protocol and slices, but not
 * state.
 */
const dataLayers = floors.flatMap((floor, height) =>
  floor.map((name) => [
    name,
    {
      may: [...format, ...floors.slice(0, height + 1).flat()],
      instead: 'A floor imports only downwards: take what lies above as an argument.',
    },
  ]),
);

/** Which part of the project may import which. */
const layers = {
  ...Object.fromEntries(dataLayers),
  'lib/data': {
    may: format,
    instead: 'Data knows no views and no app: take getters, and return a value to be drawn.',
  },
  'lib/components': {
    may: runtime,
    instead: 'Components get the shell and the app from the hooks of lib/context and their props.',
  },
  'lib/shell': {
    may: [...runtime, 'lib/components/index', 'lib/components/ObjectProps'],
    instead: 'Draw objects through lib/components/index, and take the app from getApp().',
  },
  'lib/context': { may: runtime, instead: 'Let a provider in lib/shell hand it down.' },
  'lib/types': { may: format, instead: 'The format stands alone: describe it here.' },
  'lib/platformConstants': { may: [], instead: 'The constants stand alone.' },
  'component-libraries': {
    may: [...format, 'lib/data/context'],
    instead: 'A library knows only its props: see component-libraries/props.',
  },
  'app/definition': {
    may: [...format, 'app/images', 'app/screens/ids'],
    instead: 'The definition is data beneath the screens: import lib/types or the constants.',
  },
  'app/builder': {
    may: [...format, 'app/definition', 'app/screens/ids'],
    instead: 'The builder writes the stored form: import lib/types or app/definition.',
  },
  'app/screens': {
    may: ['lib/types', 'app/builder', 'app/definition'],
    instead: 'Write screens with the functions of app/builder.',
  },
  services: {
    may: [...format, 'app/definition'],
    instead: 'The services share only the format: import lib/types or app/definition.',
  },
};

/**
 * One object for both blocks that register it: ESLint refuses two different plugins under the same
 * name. The keys here make the rule names korve/imports and korve/circles.
 */
const korve = { rules: { imports: importRule, circles: circleRule } };

/**
 * Exempt from the layers and from the ban on React in lib/data, but not from the other rules, such
 * as korve/circles.
 */
const tests = ['**/*.test.{ts,tsx}', '**/testing/**'];

/**
 * A block with nothing but ignores hides those paths from ESLint altogether; beside other keys,
 * ignores only limits its own block. The ban on React spares type imports and lib/data/services.
 * Its pattern catches react, react-redux and react-native/Libraries, but not react-native-svg, as
 * a slash or the end must follow the name.
 */
export default tseslint.config(
  { ignores: ['dist*', 'node_modules', '.expo', '.data', 'android', 'coverage'] },
  ...tseslint.configs.recommended,
  {
    files: ['**/*.{ts,tsx}'],
    plugins: { 'react-hooks': reactHooks, korve },
    languageOptions: { parserOptions: { projectService: true } },
    rules: {
      ...reactHooks.configs.recommended.rules,
      'react-hooks/exhaustive-deps': 'error',
      'korve/circles': 'error',
      '@typescript-eslint/no-floating-promises': [
        'error',
        // The runner waits for its tests by itself.
        {
          allowForKnownSafeCalls: [
            { from: 'package', package: 'node:test', name: ['describe', 'test'] },
          ],
        },
      ],
      // A promise that nobody awaits is true: "if (!mayChange(…))" would let everybody pass.
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
      '@typescript-eslint/return-await': ['error', 'error-handling-correctness-only'],
      '@typescript-eslint/consistent-type-imports': ['error', { disallowTypeAnnotations: false }],
      '@typescript-eslint/no-require-imports': 'off',
      'no-restricted-syntax': [
        'error',
        { selector: 'ExportDefaultDeclaration', message: 'Export by name.' },
      ],
    },
  },
  {
    files: ['*.{js,mjs}', 'plugins/*.js'],
    rules: { 'no-restricted-syntax': 'off', '@typescript-eslint/no-require-imports': 'off' },
  },
  {
    ignores: tests,
    plugins: { korve },
    rules: { 'korve/imports': ['error', layers] },
  },
  {
    files: ['lib/data/**'],
    ignores: [...tests, 'lib/data/services/**'],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              regex: '^react(-native|-redux)?(/|$)',
              allowTypeImports: true,
              message: 'Data knows no views. For the platform, write a file in lib/data/services.',
            },
          ],
        },
      ],
    },
  },
);
