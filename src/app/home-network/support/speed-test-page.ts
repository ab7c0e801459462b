/**
 * Script that removes the advertising of the speed-test site, and the offer to install the site's app. It returns true
 * once it has found any of them: the site draws them late.
 */
export const REMOVE_BLOCKS = `(() => {
  const blocks = document.querySelectorAll(
    'div.mobile-pretest, div#zdcFloatingBtn, div.dfp-container, div.result-area.result-area-ad, div.ad-post-test'
  );
  blocks.forEach((block) => block.remove());
  return blocks.length > 0 || null;
})()`;

/** Script that marks the figures for the style sheet below. */
export const MARK_FIGURES = `document.querySelectorAll('.result-data')
  .forEach((figure) => figure.classList.add('result-data-new'))`;

/** Style sheet that lets the result fill the screen: on a phone the site shows it small. */
export const LARGE_FIGURES = `
  .result-item-container.result-item-container-align-center { height: 80vh !important; }
  .result-item.result-item-download.updated.test-mode-multi { margin-top: 10rem; }
  span.result-data-large.number.result-data-value.download-speed {
    display: flex;
    flex-direction: column;
    justify-content: center;
    height: 40vh;
    font-size: 8rem !important;
  }
  .result-data-large { font-size: 8rem !important; }
  .result-label { font-size: 18px; }
  .result-area.result-area-ad, .mobile-pretest { display: none !important; }
  .gauge-wrapper { top: 52% !important; }
`;
