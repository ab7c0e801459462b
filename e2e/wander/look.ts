export interface Target {
  words: string;
  kind: 'button' | 'field' | 'list' | 'tick';
  /** True for the main button, which leads on from here. */
  isMain: boolean;
  type: string;
  value: string;
}
export interface Screen {
  path: string;
  /** True when a window or a question is open above the page. */
  isAbove: boolean;
  busy: string;
  /** True for the last page of a flow, a stopper, and a web page of the operator. */
  isEnd: boolean;
  /** Number of the product that the customer has selected. */
  product: string;
  headings: string[];
  text: string;
  targets: Target[];
}

export const NOTHING: Screen = {
  path: '',
  isAbove: false,
  busy: '',
  isEnd: false,
  product: '',
  headings: [],
  text: '',
  targets: [],
};

/** Runs in the page. Returns what a customer can see, tap and fill now. */
export function look(): Screen {
  const BUSY =
    'app-external-spinner, app-new-loader-support, app-spinner-gestion, app-loader-gif, app-loader, app-internal-spinner, app-spinner, ion-skeleton-text, .mz-ring, [aria-busy=true]';
  const shows = (element: Element) => {
    const { width, height } = element.getBoundingClientRect();
    return (
      width > 0 &&
      height > 0 &&
      (element as HTMLElement).checkVisibility({ visibilityProperty: true }) &&
      !element.closest('.ion-page-hidden, .ion-page-invisible')
    );
  };
  const all = (selector: string, inside: ParentNode = document) =>
    [...inside.querySelectorAll<HTMLElement>(selector)].filter(shows);
  const words = ({ innerText }: HTMLElement) => innerText.replace(/\s+/g, ' ').trim();
  /** Name of a control; Ionic's buttons have their label on an inner element. */
  const name = (element: HTMLElement) =>
    (element.shadowRoot?.querySelector('[aria-label]') ?? element).getAttribute('aria-label') ||
    words(element) ||
    (element.getAttribute('placeholder') ?? '');
  const above = all('ion-modal, ion-alert').at(-1);
  const top = above ?? all('ion-router-outlet > .ion-page').at(-1) ?? document.body;
  const text = words(top);
  const found = [
    ...all(
      'ion-button, ion-item[button], button, a[href], [role=button], [role=radio], input, textarea, select',
      top,
    ),
    ...(above ? [] : all('ion-tab-button')),
  ].filter((element) => !(element as HTMLButtonElement).disabled && !element.closest('[inert]'));
  Object.assign(globalThis, { targets: found });
  return {
    path: location.pathname,
    isAbove: !!above,
    busy:
      all(BUSY, above)
        .map(({ localName }) => localName)
        .join() ||
      (/\bcargando/i.exec(text)?.[0] ?? ''),
    isEnd: !above && all('app-result, .mz-result, iframe', top).length > 0,
    product: /"identifier":"(\d+)"/.exec(localStorage.getItem('selectedProduct') ?? '')?.[1] ?? '',
    headings: all('h1, h2', top).map(words),
    text: [text, ...all('iframe', top).map((frame) => (frame as HTMLIFrameElement).src)].join(' '),
    targets: found.map((element) => {
      const { type = '', value = '', checked } = element as HTMLInputElement;
      const isTick = /checkbox|radio|switch/.test(`${type} ${element.getAttribute('role')}`);
      const isField = /^(input|textarea|select)$/.test(element.localName);
      const { labels } = element as HTMLInputElement;
      const label = isField && [...(labels ?? [])].map(words).join(' ').trim();
      return {
        words: (label || name(element)).slice(0, 60),
        kind: isTick ? 'tick' : isField ? (type.startsWith('select') ? 'list' : 'field') : 'button',
        isMain: element.localName === 'ion-button' && !element.closest('ion-header'),
        type,
        value: isTick
          ? String(checked ?? element.getAttribute('aria-checked') === 'true')
          : type.startsWith('select') && !(element as HTMLSelectElement).selectedIndex
            ? '' // the first option only asks to pick one
            : value,
      };
    }),
  };
}

/** Runs in the page after `look`. Returns the texts that are cut off and the controls that are covered. */
export function hidden(): string[] {
  const { targets } = globalThis as unknown as { targets: HTMLElement[] };
  const faults: string[] = [];
  const page = [...document.querySelectorAll('ion-router-outlet > .ion-page')].filter((one) =>
    one.checkVisibility(),
  );
  const above = [...document.querySelectorAll('ion-modal, ion-alert')].at(-1);
  if (above && !targets.some((one) => above.contains(one))) return []; // it has opened since `look`
  const top = above ?? page.at(-1);
  for (const content of top?.querySelectorAll('ion-content') ?? []) {
    const scroller = content.shadowRoot?.querySelector('.inner-scroll');
    if (scroller && scroller.scrollWidth > scroller.clientWidth + 1)
      faults.push(`the page moves sideways by ${scroller.scrollWidth - scroller.clientWidth}`);
  }
  for (const element of top?.querySelectorAll<HTMLElement>('*') ?? []) {
    const hasText = [...element.childNodes].some(
      (one) => one.nodeType === 3 && one.nodeValue?.trim(),
    );
    const { clientWidth, clientHeight, scrollWidth, scrollHeight } = element;
    if (!hasText || clientWidth < 5 || !element.checkVisibility()) continue;
    const { overflowX, overflowY } = getComputedStyle(element);
    if (
      (overflowX !== 'visible' && scrollWidth > clientWidth + 1) ||
      (overflowY === 'hidden' && scrollHeight > clientHeight + 2)
    )
      faults.push(`"${element.innerText}" is cut`);
  }
  for (const element of targets) {
    element.scrollIntoView({ block: 'center', inline: 'center' });
    const { x, y, width, height } = element.getBoundingClientRect();
    const hit = document.elementFromPoint(x + width / 2, y + height / 2);
    const label = hit?.closest('label');
    if (!hit || element.contains(hit) || label?.control === element || label?.contains(element))
      continue;
    faults.push(
      `"${element.innerText || element.localName}" lies below ${hit.localName}.${hit.className}`,
    );
  }
  return faults;
}
