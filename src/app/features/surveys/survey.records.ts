export interface Option {
  id: number;
  option: string;
}

export interface Question {
  id: number;
  heading?: string | null;
  /** "RADIO" is a scale, and so is a question without a type. */
  type?: 'RADIO' | 'MULTIPLE_CHOICE_QUESTIONS' | 'MA_MULTIPLE_CHOICE_QUESTIONS' | 'LIST' | 'EMPLOYEE_SELECTOR' | 'TEXT' | null;
  mandatory?: boolean;
  questionOptionCat?: { questionOption?: Option[] | null } | null;
}

export interface Answer {
  id: number;
  questionId: number;
  questionOptionId?: number | string | null;
  /** Texts of the ticked options, with commas between them. */
  questionOptionValue?: string | null;
  /** What was typed, or the chosen employee as JSON. */
  reasonDescription?: string | null;
  /** Place on the scale, from 1. Only the server writes it. */
  ratingNum?: number | null;
}

export interface SurveyResponse {
  questionnaireResponseId: number;
  /** One for each question, in their order. */
  responseAnswerList: Answer[];
  invitationId: number;
  responseCommentList: { comment: string }[];
}

export interface SurveyQuestionnaire extends SurveyResponse {
  questionCategory?: { questionMetaData?: Question[] | null } | null;
}

export interface EmployeeChoice {
  /** The employee's code. */
  id: string;
  itemName: string;
}
