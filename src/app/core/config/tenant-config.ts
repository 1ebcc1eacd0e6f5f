export interface TenantConfiguration {
  tenantConfigDataList: { key: string; value: string }[];
  measureStatusIndicatorData?: unknown;
}

const defaults = new Map([
  ['DATE_FORMAT', 'MMM YY'],
  ['DATE_FORMAT_FOR_SUMMARY', 'MMM DD, YYYY'],
  ['NUMBER_FORMAT', '-###,###,##0.##'],
  ['TREND_NUMBER_FORMAT', '-##0.##'],
  ['TIME_FORMAT', 'HH:mm'],
  ['POSITIVE', '#008000'],
  ['NEGATIVE', '#FF0000'],
  ['NEUTRAL', '#FFA500'],
]);

/** How the tenant writes dates and numbers, colours good and bad, and calls its periods. */
export class TenantConfig {
  configuration: TenantConfiguration['tenantConfigDataList'] = [];
  measureStatusIndicator: unknown;
  initialized = false;
  private properties = new Map<string, string>();

  /** Takes the place of whatever was set before: the next user may belong to another tenant. */
  init({ tenantConfigDataList, measureStatusIndicatorData }: TenantConfiguration) {
    this.configuration = tenantConfigDataList;
    this.measureStatusIndicator = measureStatusIndicatorData;
    this.properties = new Map(tenantConfigDataList.map(({ key, value }) => [key, value]));
    this.initialized = true;
  }

  /** A setting or its default. A period without a name of its own gives its code in lower case, `strict` nothing. */
  get(key: string | undefined, strict = false): string | undefined {
    if (!key) return undefined;
    const known = this.properties.get(key) ?? defaults.get(key) ?? this.properties.get(key.toUpperCase());
    return known ?? (strict ? undefined : key.toLowerCase());
  }
}

export const tenantConfig = new TenantConfig();
