import { Component, input } from '@angular/core';
import { editors } from './editors';
import { SectionEditor, type SectionParams } from './section-editor';

const template = '<section-editor [editor]="editor" [viewed]="params()?.viewed" />';

@Component({ selector: 'page-work-experience', imports: [SectionEditor], template })
export class WorkExperiencePage {
  readonly params = input<SectionParams>();
  protected readonly editor = editors.WorkExperiencePage;
}

@Component({ selector: 'page-education', imports: [SectionEditor], template })
export class EducationPage {
  readonly params = input<SectionParams>();
  protected readonly editor = editors.EducationPage;
}

@Component({ selector: 'page-license-and-certification', imports: [SectionEditor], template })
export class LicenseAndCertificationPage {
  readonly params = input<SectionParams>();
  protected readonly editor = editors.LicenseAndCertificationPage;
}

@Component({ selector: 'page-languages', imports: [SectionEditor], template })
export class LanguagesPage {
  readonly params = input<SectionParams>();
  protected readonly editor = editors.LanguagesPage;
}

@Component({ selector: 'page-others', imports: [SectionEditor], template })
export class OthersPage {
  readonly params = input<SectionParams>();
  protected readonly editor = editors.OthersPage;
}
