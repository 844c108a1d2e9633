import { GuardMap } from '#kit';

export default <GuardMap level={8} />;
