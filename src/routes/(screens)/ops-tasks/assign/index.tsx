/*
 * Exports what `opsScreen` returns for the name AssignScreen as the route.
 */
import { opsScreen } from '@/app/developmentScreens';

export default opsScreen('AssignScreen');
