import { tenantConfig } from '@core/config/tenant-config';
import { languageTag, numberFormat } from '@core/texts/language';

/** Where the unit of a measure stands: "prefix" (or "left") before the value, "default" apart from it, else behind it. */
export interface UomConfig {
  enable?: boolean;
  position?: string;
}

/** How the values of one measure are written. */
export interface MeasureFormat {
  formatString?: string;
  uom?: string;
  uomConfig?: UomConfig;
}

/** A number, also one that came as text. Nothing for all that is none. */
export function toNumber(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined;
}

// A browser takes long over its first number, and this comes before anybody waits for one.
numberFormat().format(0);

const writers = new Map<string, (value: number) => string>();

/** A pattern such as "+/-$#,##0.0#": sign, text before, digits, text behind. */
function writerOf(pattern: string, inThousands: boolean): (value: number) => string {
  const [, sign, before, whole, fraction = '', behind] = /^(\+\/-|\+|-)?-?([^#0]*)([#0,]*)(?:\.([#0]*))?([^;]*)/.exec(pattern)!;
  const digits = numberFormat({
    useGrouping: inThousands || whole.includes(','),
    minimumFractionDigits: Math.min(20, fraction.lastIndexOf('0') + 1),
    maximumFractionDigits: whole ? Math.min(20, fraction.length) : 2,
  });
  const plus = sign?.startsWith('+') ? '+' : '';
  return value => {
    const text = digits.format(Math.abs(value));
    const mark = !/[1-9]/.test(text) ? '' : value < 0 ? '-' : plus;
    return whole ? mark + before + text + behind : mark + text;
  };
}

/** A value by its pattern, or by the tenant's. Never shortened; empty for what is no number. */
export function autoFormat(value: unknown, pattern?: string | null, inThousands = false): string {
  const number = toNumber(value);
  if (number === undefined) return '';
  const used = (typeof pattern === 'string' && pattern) || tenantConfig.get('NUMBER_FORMAT')!;
  const key = [languageTag(), inThousands, used].join();
  if (!writers.has(key)) writers.set(key, writerOf(used, inThousands));
  return writers.get(key)!(number);
}

/** A figure by its pattern, with its thousands apart whether or not the pattern asks for that. */
export const numberWithCommas = (value: unknown, pattern?: string | null) => autoFormat(value, pattern, true);

/** Whether the unit has a line or an element of its own, as under the value of a gauge. */
export const isUomApart = (uomConfig?: UomConfig) => !uomConfig || uomConfig.position === 'default';

export function getActualsWithUomPos(text: string, uomConfig?: UomConfig, uom?: string): string {
  if (!text || !uom) return text;
  // Signs such as $ and % touch the number, words keep their distance.
  const gap = /\p{L}/u.test(uom) ? ' ' : '';
  if (!/^(prefix|left|before)$/i.test(uomConfig?.position ?? '')) return text + gap + uom;
  return text.replace(/^[+-]?/, sign => sign + uom + gap);
}

export const getActuasUomPosIfOnlyConfigured = (text: string, uomConfig?: UomConfig, uom?: string) =>
  uomConfig?.enable && !isUomApart(uomConfig) ? getActualsWithUomPos(text, uomConfig, uom) : text;

/** A value with its unit, as one line of text. */
export const formatMeasure = (value: unknown, { formatString, uomConfig, uom }: MeasureFormat = {}) =>
  getActualsWithUomPos(autoFormat(value, formatString), uomConfig, uom);
