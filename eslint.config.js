import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';

// One import from the kit's root brings every control that any page uses into the start.
const kitRoot = {
  name: '@ionic/angular',
  message: "Import a control by its own path, such as '@ionic/angular/ion-button'.",
  allowTypeImports: true,
};

const featureScreens = {
  regex: '^@(?!core/|ui/)[\\w-]+/.*\\.(component|module)$',
  message: "The core and the UI kit use no feature's screens. The app is put together in src/app.",
};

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
  {
    files: ['src/app/{core,ui}/**/*.ts'],
    rules: {
      '@typescript-eslint/no-restricted-imports': ['error', { paths: [kitRoot], patterns: [featureScreens] }],
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
);
