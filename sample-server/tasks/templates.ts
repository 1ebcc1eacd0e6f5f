import type { TemplateField } from '../../src/app/features/tasks/task.records';
import { limits } from './tasks.state';

const fields: TemplateField[] = [
  {
    fieldName: 'title',
    fieldType: 'text',
    title: 'Title',
    placeholderText: 'What is to be done?',
    isMandatory: true,
    maxLength: limits.title,
  },
  { fieldName: 'description', fieldType: 'textarea', title: 'Description', maxLength: limits.description },
  { fieldName: 'dueDate', fieldType: 'date', title: 'Due date', isMandatory: true },
  { fieldName: 'effortEstimate', fieldType: 'number', title: 'Effort in days', minValue: 1, maxValue: limits.effort },
  { fieldName: 'creatorId', fieldType: 'text', title: 'Given by', isMandatory: true },
  { fieldName: 'ownerId', fieldType: 'text', title: 'Assigned to', isMandatory: true },
  { fieldName: 'attachmentList', fieldType: 'file', title: 'Attachments' },
];
export const fieldList = fields.map((field, displayOrderId) => ({ ...field, displayOrderId }));
