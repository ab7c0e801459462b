import { AssistanceRoutes } from '../../core/constants/routes';
import { FaultPages } from '../fault-pages';

export const QUESTIONS = `${FaultPages.hub}/${AssistanceRoutes.assistance_question}`;
export const QUESTION_SECTION = `${QUESTIONS}/${AssistanceRoutes.question_section}`;
