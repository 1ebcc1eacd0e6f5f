import { Directive, ElementRef, inject } from '@angular/core';
import { tellInput } from '@core/navigation/page-marks';

/**
 * A lone "-" that stood in the field gives way to the first that is typed beside it. Selecting it would not do: an iPhone
 * undoes that as the tap ends, and 77 would be stored as its negative.
 */
@Directive({ selector: 'textarea[dna]' })
export class LoneDash {
  constructor() {
    const field: HTMLInputElement | HTMLTextAreaElement = inject(ElementRef).nativeElement;
    /** Whoever has typed the "-" just now may mean a negative. */
    let wasThere = false;
    let isBeside = false;
    const giveWay = (event: Event) => {
      wasThere = false;
      // A change would end the word that the keyboard still composes.
      if (!isBeside || (event as InputEvent).isComposing) return;
      isBeside = false;
      const { value, selectionStart: typedTo } = field;
      field.value = typedTo === value.length ? value.slice(1) : value.slice(0, -1);
    };
    field.addEventListener('focus', () => (wasThere = true));
    field.addEventListener('beforeinput', () => {
      if (field.value === '-') isBeside = wasThere && field.selectionStart === field.selectionEnd;
    });
    // Ahead of whoever reads the field.
    field.addEventListener('input', giveWay, { capture: true });
    field.addEventListener('compositionend', () => isBeside && tellInput(field));
  }
}
