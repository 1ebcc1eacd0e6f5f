import { readdirSync } from 'node:fs';
import eslint from '@eslint/js';
import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';

const features = readdirSync(new URL('src/app/features', import.meta.url));

/** Who may import whom. `core` knows nobody, features do not know each other. */
const walls = (files, forbidden, message) => ({
  files,
  rules: {
    'no-restricted-imports': [
      'error',
      {
        paths: [{ name: '@ionic/angular', message: 'Take widgets from @core/ionic: the package index carries everything.' }],
        patterns: [{ group: forbidden, message }],
      },
    ],
  },
});

// A person's name in a text of a template, or in a value for one. A few inputs take the name as it came, and read it
// themselves.
const nameAsItCame =
  ':matches(Interpolation, LiteralMap, Binary, Conditional, BindingPipe[name!="plain"], LetDeclaration > ASTWithSource, ' +
  'BoundAttribute[name!=/^(markup|displayName|by|whose)$/] > ASTWithSource) > ' +
  ':matches(PropertyRead, SafePropertyRead)[name=/^(displayName|empDisplayName|employeeName|reviewerName|userName)$/]';

export default defineConfig(
  { ignores: ['dist', '.angular', '.cache', 'test-results', 'playwright-report', 'src/assets/i18n', 'android', 'ios'] },
  {
    files: ['**/*.ts'],
    extends: [
      eslint.configs.recommended,
      tseslint.configs.recommended,
      tseslint.configs.stylistic,
      angular.configs.tsRecommended,
    ],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/no-input-rename': 'off',
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'with-single-extends' }],
      '@typescript-eslint/no-non-null-assertion': 'off',
      '@typescript-eslint/no-empty-function': 'off',
      'no-control-regex': 'off',
    },
  },
  {
    files: ['src/**/*.html', 'src/**/*.ts/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
    rules: {
      '@angular-eslint/template/label-has-associated-control': 'off',
      'no-restricted-syntax': ['error', { selector: nameAsItCame, message: 'Names come as HTML text: `| plain`' }],
    },
  },
  walls(['src/app/core/**'], ['@device/*', '@ui/*', '**/device/**', '**/ui/**', '**/features/**'], 'core knows nobody'),
  { files: ['src/app/core/messages/overlay-controllers.ts'], rules: { 'no-restricted-imports': 'off' } },
  walls(['src/app/device/**'], ['@ui/*', '**/ui/**', '**/features/**'], 'device knows core only'),
  walls(['src/app/ui/**'], ['**/features/**'], 'ui knows core and device only'),
  ...features.map(feature =>
    walls(
      [`src/app/features/${feature}/**`],
      ['**/core/**', '**/ui/**', '**/device/**']
        .concat(features.filter(other => other !== feature).flatMap(other => [`**/${other}`, `**/${other}/**`]))
        .concat('!@core/**', '!@ui/**', '!@device/**', '!@angular/**'),
      'A feature knows itself, @core, @device and @ui; other features are reached by page name, records and events',
    ),
  ),
);
