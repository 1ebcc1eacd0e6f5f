import { TestBed } from '@angular/core/testing';
import { StarBar } from './star-bar';

function bar(inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(StarBar);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  fixture.detectChanges();
  const told: number[] = [];
  fixture.componentInstance.rateChange.subscribe(number => told.push(number));
  const stars = (): HTMLElement[] => [...fixture.nativeElement.querySelectorAll('ion-icon')];
  return {
    told,
    filled: () => stars().filter(star => star.classList.contains('filled')).length,
    count: stars().length,
    async tap(number: number) {
      stars()[number - 1].click();
      await fixture.whenStable();
    },
  };
}

it.each([
  [{ rate: 3 }, 5, 3],
  [{ rate: 0 }, 5, 0],
  [{ rangeLength: 3 }, 3, 0],
])('shows %o', (inputs, count, filled) => {
  const shown = bar(inputs);
  expect([shown.count, shown.filled()]).toEqual([count, filled]);
});

it('tells the star that was tapped, and shows it at once', async () => {
  const editable = bar({ canEdit: true });
  await editable.tap(4);
  expect([editable.told, editable.filled()]).toEqual([[4], 4]);
});

it('only shows where nobody may rate', async () => {
  const fixed = bar({ rate: 2 });
  await fixed.tap(4);
  expect([fixed.told, fixed.filled()]).toEqual([[], 2]);
});
