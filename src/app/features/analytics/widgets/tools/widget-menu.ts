/*
 * Offers the export and the annotation of one widget in a popover and carries out what was chosen
 * there. `offers` feeds both the visibility of the button and the entries of the popover, so the
 * two agree. An export is a direct download for an image and otherwise a preview page with parsed
 * data; an annotation takes a picture of the widget and hands it to a page of its own. While the
 * export service names this section as the one in work, a spinner replaces the button.
 */
import { afterNextRender, Component, computed, inject, Injector, input } from '@angular/core';
import { ellipsisVertical } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonIcon, IonSpinner } from '@core/ionic';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { capture } from '../../annotation/capture';
import { ExportExcelService } from '../../export/export-excel.service';
import { exportName } from '../../export/export.rules';
import type { WidgetParent } from '../widget-parent';
import { enableExport, isImage } from './tools.rules';

addIcons({ ellipsisVertical });

/** The way from a widget to its export and its annotation. */
@Component({
  selector: 'widget-menu',
  imports: [IonIcon, IonSpinner, TextPipe],
  template: `
    @if (exportExcelService.exporting() === widget().section().id) {
      <span class="icon-button"><ion-spinner name="dots" [attr.aria-label]="'loading' | t" /></span>
    } @else if (offers().enableExport || !offers().hideAnnotation) {
      <button
        class="icon-button"
        type="button"
        [attr.aria-label]="widget().named('widgetMenu' | t)"
        (click)="showPopover($event)"
      >
        <ion-icon name="ellipsis-vertical" />
      </button>
    }
  `,
  styles: ':host { display: contents; }',
})
export class WidgetMenu {
  readonly widget = input.required<WidgetParent>();
  readonly noData = input(false);

  protected readonly exportExcelService = inject(ExportExcelService);
  private readonly injector = inject(Injector);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  /**
   * An insight or a locked widget offers neither, which removes the button. The other conditions
   * touch the export alone: with `noData` set, a widget can still be annotated unless its kind
   * hides that.
   */
  protected readonly offers = computed(() => {
    const { section, kind, isInsight, isSharedCard, isLocked, hideShareIcon } = this.widget();
    const isClosed = isInsight() || isLocked();
    return {
      enableExport: !isClosed && !isSharedCard() && !hideShareIcon() && !this.noData() && enableExport(section(), kind()),
      hideAnnotation: isClosed || !!kind().hidesAnnotation,
    };
  });

  protected async showPopover(event: Event) {
    // Without this the tap would bubble on to handlers of the elements around the button.
    event.stopPropagation();
    const choice = await this.navigator.openPopover('headerCardPopoverPage', this.offers(), event);
    if (choice === 'annotate') await this.goToAnnotations();
    if (choice === 'export') await this.export();
  }

  private async export() {
    const section = this.widget().section();
    if (isImage(section)) return this.exportExcelService.downloadImage(section);
    // When parse gives nothing, the export ends here and no preview opens.
    const excelData = this.exportExcelService.parse(this.widget());
    if (excelData) await this.navigator.push('exportPreviewPage', { excelData, name: exportName(section) });
  }

  private async goToAnnotations() {
    const { element, section, isAnnotateActive } = this.widget();
    const takePicture = async () => {
      isAnnotateActive.set(true);
      // Setting the signal does not change the DOM at once, so a capture without this wait would
      // show the widget as it was before. The injector is passed because afterNextRender needs an
      // injection context, and there is none in an event handler.
      await new Promise<void>(resolve => afterNextRender(resolve, { injector: this.injector }));
      return capture(element, 'widget-tools');
    };
    try {
      const imageData = await this.reusableUtils.during(takePicture, { online: false });
      await this.navigator.push('AnnotationPage', { imageData, metadata: section() });
    } finally {
      // Runs after a failed capture or navigation too, so that the widget does not stay in the
      // state meant for its picture.
      isAnnotateActive.set(false);
    }
  }
}
