import { afterRenderEffect, ElementRef, inject } from '@angular/core';

const controls = 'input:not([type=radio], [type=file]), select, textarea, [role=radiogroup]';

/** For a field with one of many controls inside: a screen reader hears there, too, that its value is not in order. */
export function tellWrong(isWrong: () => boolean) {
  const field: HTMLElement = inject(ElementRef).nativeElement;
  afterRenderEffect(() => {
    const isInvalid = isWrong() ? 'true' : null;
    for (const control of field.querySelectorAll(controls)) control.ariaInvalid = isInvalid;
  });
}
