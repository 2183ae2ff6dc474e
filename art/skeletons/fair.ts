import make from '../effects/fair';

export default make;
