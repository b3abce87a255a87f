/** For a button that stands for a choice: phones announce it as selected, browsers as pressed. */
export const choiceState = (selected: boolean) => ({ 'aria-selected': selected, 'aria-pressed': selected });
