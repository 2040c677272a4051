import { router, type Href } from 'expo-router';
import { useState } from 'react';
import { AppRegistry, StyleSheet, Text, View } from 'react-native';
import RichListView from '@/components/widgets/RichListView';
import * as menu from '@/services/database/productDatabase';

const PAGE = 100;
const ROWS = 1000;
const later = (task: () => void) => setTimeout(task, 200);

/** Covers the app with a list of 1,000 rows that loads page by page and can be refreshed. */
function showLongList() {
  function LongList() {
    const [{ count, visit }, setShown] = useState({ count: PAGE, visit: 1 });
    const [data, setData] = useState<string[]>([]);
    const wanted = `Lần ${visit}`;
    if (data.length !== count || !data[0]?.startsWith(wanted))
      setData(Array.from({ length: count }, (_, row) => `${wanted}, dòng ${row + 1}`));
    return (
      <View style={styles.page}>
        <RichListView
          name="long"
          data={data}
          dataUpdatedAt={visit}
          renderItem={({ item }) => <Text style={styles.row}>{item}</Text>}
          canLoadMore={count < ROWS}
          onLoadMore={() => later(() => setShown((shown) => ({ ...shown, count: count + PAGE })))}
          onRefresh={() => later(() => setShown({ count: PAGE, visit: visit + 1 }))}
        />
      </View>
    );
  }

  AppRegistry.registerComponent('LongList', () => LongList);
  AppRegistry.runApplication('LongList', { rootTag: document.body.appendChild(document.createElement('div')) });
}

const styles = StyleSheet.create({
  page: { position: 'fixed', inset: 0, backgroundColor: 'white' } as object,
  row: { padding: 20 },
});

/** Lets the browser journeys try out what they can't reach through the app's screens. */
const journeyHooks = {
  showLongList,
  openMenu: () => menu,
  /** Opens a screen on top of the current one, as a button would. Typing its address would restart the app. */
  open: (address: string) => router.push(address as Href),
};

declare global {
  interface Window {
    journeyHooks: typeof journeyHooks;
  }
}

export const addJourneyHooks = () => void (window.journeyHooks = journeyHooks);
