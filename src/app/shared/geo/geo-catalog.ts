const area = (codDataParam: string, desEsp: string, codParam1 = '') => ({
  /** Code in the addresses of services. */
  codDataParam,
  desLarga: inCapitals(desEsp),
  desEsp,
  codParam1,
});

const street = (termTelf: string, descEsp: string, termAnalytics = termTelf) => ({
  descLarga: inCapitals(descEsp),
  descEsp,
  termAnalytics,
  /** Code in the addresses of services. */
  termTelf,
});

function inCapitals(name: string): string {
  return name
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toUpperCase();
}

/** Kinds of streets, housing areas and other parts of addresses in Peru. */
export const GeoCatalog = {
  UrbanAreaTypes: [
    area('AG', 'Agrupación', 'AGR'),
    area('AH', 'Asentamiento Humano', 'AH'),
    area('AS', 'Asociación', 'ASOC'),
    area('BA', 'Barrio', 'BA'),
    area('BF', 'Barrio Fiscal'),
    area('CS', 'Ciudad Satélite'),
    area('CU', 'Ciudad Universitaria'),
    area('CD', 'Ciudadela'),
    area('CM', 'Comité'),
    area('CN', 'Condominio', 'COND'),
    area('RS', 'Conjunto Residencial', 'RES'),
    area('CV', 'Cooperativa', 'COOP'),
    area('FU', 'Fundo', 'FUNDO'),
    area('GR', 'Grupo'),
    area('LO', 'Lotización', 'LOT'),
    area('PA', 'Parcela'),
    area('PO', 'Poblado', 'POBLADO'),
    area('PJ', 'Pueblo Joven', 'PPJJ'),
    area('UV', 'Unidad Vecinal', 'UV'),
    area('UP', 'Urbanización Popular'),
    area('UR', 'Urbanización Residencial', 'URB'),
    area('VM', 'Villa Militar'),
    area('CO', 'Conjunto Habitacional', 'CH'),
  ],
  StreetTypes: [
    street('AV', 'Avenida'),
    street('CA', 'Carretera', 'CAR'),
    street('CL', 'Calle'),
    street('JR', 'Jirón'),
    street('PJ', 'Pasaje', 'PSJ'),
    street('PR', 'Prolongación'),
    street('AL', 'Alameda'),
    street('PQ', 'Parque'),
    street('LM', 'Malecón'),
  ],
} as const;
