/*
 * Sets the lint rules for TypeScript and templates, and holds src/app to a one-way order of
 * folders. The folder names come from the path aliases in tsconfig.json, and restrictTo turns them
 * into bans on importing from the folders above. Later entries win over earlier ones for the same
 * file, so the bans for core and ui, and then their exceptions, have to stand below the general
 * entries.
 */
import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';
import tsconfig from './tsconfig.json' with { type: 'json' };

// One import from the kit's root brings every control that any page uses into the start.
const kitRoot = {
  name: '@ionic/angular',
  message: "Import a control by its own path, such as '@ionic/angular/ion-button'.",
  allowTypeImports: true,
};

const folders = Object.keys(tsconfig.compilerOptions.paths).map((alias) => alias.slice(1, -2));

/** Keeps out of these folders of src/app what lies above them. */
function restrictTo(...layers) {
  const above = `^\\W+(${folders.filter((folder) => !layers.includes(folder)).join('|')})\\x2F`;
  const message = `This lies above ${layers.at(-1)}, which has to do without it.`;
  // A later entry replaces a rule's options instead of merging them, so the kit's root is named
  // again. The second rule catches import() calls, which the first does not look at.
  return {
    '@typescript-eslint/no-restricted-imports': [
      'error',
      { paths: [kitRoot], patterns: [{ regex: above, message }] },
    ],
    'no-restricted-syntax': ['error', { selector: `ImportExpression[source.value=/${above}/]`, message }],
  };
}

export default defineConfig(
  { ignores: ['dist', '.angular', 'test-results', 'playwright-report'] },
  { linterOptions: { reportUnusedDisableDirectives: 'error' } },
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.recommended],
    rules: {
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-selector': ['error', { type: 'element', prefix: 'ov', style: 'kebab-case' }],
      '@angular-eslint/directive-selector': [
        'error',
        { type: 'attribute', prefix: 'ov', style: 'camelCase' },
      ],
      '@typescript-eslint/no-restricted-imports': ['error', { paths: [kitRoot] }],
      // It is the framework's default.
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
    },
  },
  { files: ['src/app/core/**/*.ts'], rules: restrictTo('core') },
  { files: ['src/app/ui/**/*.ts'], rules: restrictTo('core', 'ui') },
  {
    files: [
      // An organiser's direct link opens agendas, documents and rooms.
      'src/app/core/modules/module.service.ts',
      // Rich texts name elements of features.
      'src/app/ui/rich-html/embeddable-elements.ts',
    ],
    rules: { 'no-restricted-syntax': 'off' },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
);
