import type { Attachment } from '@core/records/attachment';
import { sum } from '@core/values/numbers';
import { megabytes } from '@ui/forms/attachments.rules';

const mostMegabytes = 5;

const hundredths = ({ document }: Attachment) => Math.round(megabytes(document) * 100);

/** New files travel with their size, in megabytes to two decimals. */
export const withSizes = (files: Attachment[]) => files.map(file => ({ ...file, documentSize: hundredths(file) / 100 }));

export const areTooLarge = (files: Attachment[]) => sum(files.map(hundredths)) > mostMegabytes * 100;
