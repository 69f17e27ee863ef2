/**
 * Screen readers say each new value of the slider that has the focus, and so would count the seconds of what plays.
 * What its library writes for them waits until one leaves it, or until the function returned is called.
 */
export function quietenSlider(slider: HTMLElement): () => void {
  const written = { ariaValueNow: slider.ariaValueNow, ariaValueText: slider.ariaValueText };
  const tell = () => void Object.assign(slider, written);
  slider.setAttribute = (name, value) => {
    if (name === 'aria-valuenow') written.ariaValueNow = value;
    else if (name === 'aria-valuetext') written.ariaValueText = value;
    else return Element.prototype.setAttribute.call(slider, name, value);
    if (!slider.matches(':focus')) tell();
  };
  slider.onblur = tell;
  return tell;
}
