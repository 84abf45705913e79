import reactHooks from 'eslint-plugin-react-hooks';
import tseslint from 'typescript-eslint';

/** Forbids imports in some files; the message names what to import instead. */
const layer = (files, forbidden) => ({
  files,
  ignores: ['**/*.test.ts', '**/*.test.tsx'],
  rules: {
    '@typescript-eslint/no-restricted-imports': [
      'error',
      {
        patterns: Object.entries(forbidden).map(([regex, message]) => ({
          regex,
          message,
          allowTypeImports: regex.startsWith('^react'),
        })),
      },
    ],
  },
});

const noApp = {
  '^(\\.\\./){2,}(app|services|component-libraries)/':
    'The runtime draws any app: take what you need from getApp() or the other getters of useRuntime().',
};

export default tseslint.config(
  { ignores: ['dist*', 'node_modules', '.expo', '.data', 'coverage'] },
  ...tseslint.configs.recommended,
  {
    files: ['**/*.{ts,tsx}'],
    plugins: { 'react-hooks': reactHooks },
    rules: {
      ...reactHooks.configs.recommended.rules,
      '@typescript-eslint/consistent-type-imports': ['error', { disallowTypeAnnotations: false }],
      '@typescript-eslint/no-require-imports': 'off',
      'no-restricted-syntax': [
        'error',
        { selector: 'ExportDefaultDeclaration', message: 'Export by name.' },
      ],
    },
  },
  {
    files: ['*.{js,mjs}'],
    rules: { 'no-restricted-syntax': 'off', '@typescript-eslint/no-require-imports': 'off' },
  },
  layer(['lib/*.ts', 'lib/types.ts'], { ...noApp }),
  layer(['lib/data/**'], {
    ...noApp,
    '/(components|shell)/': 'Data knows no views: return a value and let a component draw it.',
    '^react(-native)?$|^react/':
      'Data knows no views. For the platform, write a small file in lib/data/services.',
  }),
  // Here the platform itself is reached.
  layer(['lib/data/services/**'], {
    ...noApp,
    '/(components|shell)/': 'Data knows no views: return a value and let a component draw it.',
  }),
  layer(['lib/components/**'], {
    ...noApp,
    '/shell/': 'Components get the shell through useRuntime(), useScreen() and their props.',
  }),
  layer(['lib/shell/**'], {
    ...noApp,
    '/components/(?!ObjectProps)': 'Draw objects through the registry in lib/components/index.ts.',
  }),
  layer(['component-libraries/**'], {
    '/lib/(?!types|platformConstants|data/context)':
      'A component library knows only the props that it is handed.',
    '/app/': 'A component library knows only the props that it is handed.',
  }),
  layer(['app/definition/**'], {
    '/lib/(?!types|platformConstants)':
      'The definition is data: import lib/types or the constants.',
    '/(builder|screens)/(?!ids)': 'Screens are written on top of the definition, not beneath it.',
  }),
  layer(['app/builder/**'], {
    '/lib/(?!types|platformConstants)': 'The builder writes the stored form: import lib/types.',
  }),
  layer(['app/screens/**'], {
    '/lib/(?!types)': 'Write screens with the functions of app/builder.',
  }),
  layer(['services/**'], {
    '/lib/(?!types|platformConstants|data/filters/conditionCases)':
      'The services share only the format with the runtime: import lib/types or the constants.',
  }),
);
