import { makeHeroes } from '../heroes/hero';

export default makeHeroes;
