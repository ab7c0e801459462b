/** Names of the prizes in the back end, compared exactly: "día" and "dia" both occur. */
export const PrepaidBonusNames = {
  gameRoulette: 'PREPAID_GAMES_ROULETTE',
  gameGift: 'PREPAID_GAMES_CUMULATIVE_RECHARGES',
  callsEverything: 'TD + SMS + Wapp Ilim FB 1d',
  hundredMegas: '100 MB x 1d',
  socialEverything: 'Bono Todo Ilimitado 1d',
  socialEverything3days: 'Todo Ilimitado x 3 dia',
  sevenHundMegas: 'BN 750MB x 1 d',
  waPlusFB: 'BN FB+WA ilim 1d',
  twentyMegas: 'Bono 20 mb x 1 día',
  calls: 'Llamadas a Todo Operador por 1 dia',
  netPlusYT: 'BN 1GB Youtube+Netflix 1d',
  internet: 'Bono Internet ilim x 1 día',
  threeHundred: '300MB por 1 dia',
  fiveHundred: '500MB por 1 dia',
} as const;
