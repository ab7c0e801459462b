import { anyFailure } from '../any-failure.ts';

const toTerms = ['Amazon Prime Video', 'Términos y condiciones de Zelkoran', 'Aceptar'];

anyFailure([
  ['hanna', 'paso1', ...toTerms],
  ['hanna', 'paso2', ...toTerms],
]);
