import { EventBus } from './event-bus';

describe('EventBus', () => {
  it('reaches those who listen now, until one of them ends the topic', () => {
    const bus = new EventBus();
    const heard: string[] = [];
    bus.publish('calendar:choosing', 'too early');
    bus.subscribe('calendar:choosing', (day) => {
      heard.push(`first ${day}`);
      bus.destroy('calendar:choosing');
    });
    const second = bus.subscribe('calendar:choosing', (day) => heard.push(`second ${day}`));
    bus.publish('calendar:choosing', 'Friday');
    bus.publish('calendar:choosing', 'Saturday');
    expect(heard).toEqual(['first Friday']);
    expect(second.closed).toBe(true);
  });
});
