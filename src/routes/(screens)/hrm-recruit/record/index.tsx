/*
 * Takes its screen from `recruitDemoScreen`, called once when the module loads.
 */
import { recruitDemoScreen } from '@/app/developmentScreens';

export default recruitDemoScreen('RecordInterviewScreen');
