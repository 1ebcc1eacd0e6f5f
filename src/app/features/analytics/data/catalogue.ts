import { computed, inject, Injectable, signal } from '@angular/core';
import { lastValueFrom, tap } from 'rxjs';
import { tenantConfig, type TenantConfiguration } from '@core/config/tenant-config';
import { Connection } from '@core/server/connection';
import { DataAccess } from '@core/server/data-access';
import { OfflineStore } from '@core/server/offline-store';
import type { Path } from '@core/server/path';
import { readTheSame } from '@core/values/likeness';
import { analyticsPaths as paths } from './analytics.paths';
import type { ScaleLevel } from './dashboard.records';
import type { Dimension } from './filter.records';
import type { Measure } from './section.records';

/** What all dashboards of the user's company share: its formats, measures and dimensions. */
@Injectable({ providedIn: 'root' })
export class Catalogue {
  private readonly connection = inject(Connection);
  private readonly dataAccess = inject(DataAccess);
  private readonly offlineStore = inject(OfflineStore);
  private user?: AbortSignal;

  readonly measures = signal<Measure[]>([], { equal: readTheSame });
  readonly dimensions = signal<Dimension[]>([]);
  readonly scale = signal<ScaleLevel[]>([]);
  readonly measureMap = computed(() => new Map(this.measures().map(measure => [Number(measure.id), measure])));

  levelName(levelId: number | undefined): string | undefined {
    return this.dimensions()
      .flatMap(({ levels }) => levels ?? [])
      .find(({ id }) => id === Number(levelId))?.name;
  }

  /** Done as soon as numbers can be written the company's way: from the stored copy if there is one. Never fails. */
  async initialize(): Promise<void> {
    this.forgetWithUser();
    const formats = this.read(paths.tenantConfiguration, answer => this.useFormats(answer));
    if (!this.dimensions().length) void this.read(paths.dimensions, ({ data }) => this.dimensions.set(data ?? []));
    if (!this.measures().length) void this.read(paths.measures, ({ data }) => this.measures.set(data ?? []));
    if (!(await this.offlineStore.getOfflineData(paths.tenantConfiguration))) await formats;
  }

  private async read<T>(path: Path<T>, use: (answer: T) => void): Promise<void> {
    await lastValueFrom(this.dataAccess.show(path).pipe(tap(use))).catch(() => undefined);
  }

  private useFormats(answer: TenantConfiguration) {
    if (!Array.isArray(answer.tenantConfigDataList)) return;
    tenantConfig.init(answer);
    this.scale.set(Array.isArray(answer.measureStatusIndicatorData) ? answer.measureStatusIndicatorData : []);
  }

  private forgetWithUser() {
    if (this.user === this.connection.userGone) return;
    this.user = this.connection.userGone;
    this.user.addEventListener('abort', () => {
      this.useFormats({ tenantConfigDataList: [] });
      this.measures.set([]);
      this.dimensions.set([]);
    });
  }
}
