import { Component } from '@angular/core';
import { PageHeader } from '@ui/page/page-header';
import { ChangeLanguage } from './change-language';

@Component({
  selector: 'change-language-page',
  imports: [ChangeLanguage, PageHeader],
  template: `
    <page-header title="changeLanguage" />
    <change-language />
  `,
})
export class ChangeLanguagePage {}
