import { FaultPages } from '../fault-pages';

export const QUESTIONS = `${FaultPages.hub}/assistance-question`;
export const QUESTION_SECTION = `${QUESTIONS}/question_section`;
