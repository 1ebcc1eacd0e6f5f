export const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);

export const average = (numbers: number[]) => sum(numbers) / numbers.length;

export const rounded = (number: number, decimals = 2) => Math.round(number * 10 ** decimals) / 10 ** decimals;
