// The home's service cards find their place in the lists of selectors that `CustomerService` keeps.

/** False for the first service card, which carries the heading of them all. */
export const notStartsWith = (servicesCreated: readonly string[], selector: string) =>
  servicesCreated[0] !== selector;

export const serviceCards = (componentsCreated: readonly string[]) =>
  componentsCreated.filter((created) => created.includes('service'));

/** False for the fourth service card when more follow: it shows "Otros servicios" in their place. */
export function checkServiceCardLimit(
  componentsCreated: readonly string[],
  selector: string,
): boolean {
  const services = serviceCards(componentsCreated);
  return services[3] !== selector || services.at(-1) === selector;
}
