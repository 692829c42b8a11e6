/*
 * Registers a screen with one text, the baseline for the measurements.
 */
import { registerRootComponent } from 'expo';
import { Text } from 'react-native';

registerRootComponent(() => <Text>An empty app</Text>);
