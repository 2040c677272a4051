/*
 * Passes the route's `id` as `short` to a host component created once, outside rendering.
 */
import { protoScreen } from '@/app/developmentScreens';
import { useRouteParam } from '@/hooks/useRouteParam';

const ProtoScreenHost = protoScreen('ProtoScreenHost');

export default function HrmProtoScreenRoute() {
  return <ProtoScreenHost short={useRouteParam('id')} />;
}
