import { Component, effect, type ElementRef, inject, input, signal, viewChild, viewChildren } from '@angular/core';
import { addIcons } from '@core/ionic';
import { arrowUndoOutline, brushOutline, closeCircle, happyOutline, textOutline, trashOutline } from 'ionicons/icons';
import { cardDate } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { Session } from '@core/server/session';
import { pageParts } from '@ui/page/page-parts';
import type { pageSection } from '../data/section.records';
import { ExportExcelService } from '../export/export-excel.service';
import { exportName } from '../export/export.rules';
import { emojiMap, getPageSection } from './annotation.rules';
import { capture } from './capture';
import { PenCanvas, type Stroke } from './pen-canvas';
import { Placed } from './placed';

addIcons({ arrowUndoOutline, brushOutline, closeCircle, happyOutline, textOutline, trashOutline });

/** An emoji, or else a text box. */
interface Item {
  emoji?: (typeof emojiMap)[number];
}

/** The picture of a widget, to draw and write on, and then to keep or to share. */
@Component({
  selector: 'annotationPage',
  imports: [pageParts, PenCanvas, Placed],
  templateUrl: './annotation.page.html',
  styleUrl: './annotation.page.css',
})
export class AnnotationPage {
  readonly params = input.required<{ imageData: Blob; metadata: pageSection }>();

  private readonly exportExcelService = inject(ExportExcelService);
  private readonly leave = leaver();
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly drawingArea = viewChild.required<ElementRef<HTMLElement>>('drawingArea');
  private readonly textBoxes = viewChildren<ElementRef<HTMLElement>>('textBox');
  private readonly timeNow = Date.now();

  protected readonly picture = latest(this.params, ({ imageData }) => createImageBitmap(imageData));
  protected readonly selectedColor = signal('#00FF00');
  protected readonly brushSize = signal(3);
  protected readonly strokes = signal<Stroke[]>([]);
  protected readonly items = signal<Item[]>([]);
  protected readonly disableButton = signal(false);

  constructor() {
    effect(() => this.textBoxes().at(-1)?.nativeElement.focus());
  }

  protected undo() {
    this.strokes.update(strokes => strokes.slice(0, -1));
  }

  protected async choose(type: 1 | 2, event: Event) {
    const choice = await this.navigator.openPopover('AnnotationPopover', { type }, event);
    if (choice?.buttonType === 1) this.add({ emoji: emojiMap.find(one => one.type === choice.type) });
    if (choice?.buttonType === 2) this.brushSize.set(choice.type);
  }

  protected add(item: Item) {
    this.items.update(items => [...items, item]);
  }

  protected remove(item: Item) {
    this.items.update(items => items.filter(one => one !== item));
  }

  protected async save() {
    const name = `${exportName(this.params().metadata)}_${this.timeNow}`.replaceAll(' ', '_');
    if (await this.withDrawing(drawing => this.exportExcelService.saveAsImageFile(drawing, name), false)) await this.leave();
  }

  protected async share() {
    const { metadata } = this.params();
    const imgSrc = await this.withDrawing(drawing => this.exportExcelService.uploadImage(drawing, exportName(metadata)), true);
    const height = this.drawingArea().nativeElement.clientHeight;
    const isShared = await this.navigator.openModal('ShareModal', {
      employeeId: this.session.employee()?.employeeId,
      sectionData: getPageSection(metadata, imgSrc, height),
      cardTitle: { cardDateData: cardDate(Date.now()), cardMessageData: metadata.name },
      imgSrc,
      height,
    });
    if (isShared) await this.leave();
  }

  /** The drawing itself stays as it is, whatever becomes of its picture. */
  private async withDrawing<T>(use: (drawing: Blob) => Promise<T>, online: boolean): Promise<T> {
    const area = this.drawingArea().nativeElement;
    this.disableButton.set(true);
    area.classList.add('finished');
    try {
      return await this.reusableUtils.during(async () => use(await capture(area, 'button')), { online });
    } finally {
      area.classList.remove('finished');
      this.disableButton.set(false);
    }
  }
}
