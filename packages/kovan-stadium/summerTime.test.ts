import { execFileSync } from 'node:child_process';

// Runs in a new process, because a process keeps the time zone in which it started.
test.each(['2099-03-29', '2099-10-25'])(
  'a start keeps its hour on %s, when daylight saving changes on the device',
  (day) => {
    const period = { start_time: '2099-03-01 19:00:00', end_time: '2099-03-01 20:30:00' };
    const script = `console.log(JSON.stringify(require('kovan-stadium/carry').carryTo('${day}', ${JSON.stringify(period)})))`;
    const carried = execFileSync(process.execPath, ['--import', 'tsx', '-e', script], {
      env: { ...process.env, TZ: 'Europe/Berlin' },
    });
    expect(JSON.parse(String(carried))).toEqual({
      start_time: `${day} 19:00:00`,
      end_time: `${day} 20:30:00`,
    });
  },
);
