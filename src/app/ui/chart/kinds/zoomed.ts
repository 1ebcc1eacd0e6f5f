import 'echarts/lib/chart/candlestick';
import 'echarts/lib/component/dataZoom';
import { draw as drawAxes } from './axes';
import { type Draw, slider } from './look';

/** Charts with axes of which a part is seen: by a pinch, a scroll bar, or the slider of a time series. */
export const draw: Draw = (description, view) => {
  const { chart, xAxis, navigator } = description;
  const whole = drawAxes(description, view);
  if (!view.isLive) return whole;
  if (chart.zoomType) {
    const pinch = { type: 'inside', filterMode: 'none', preventDefaultMouseMove: false };
    return {
      ...whole,
      dataZoom: [
        { ...pinch, xAxisIndex: 0 },
        { ...pinch, yAxisIndex: 0 },
      ],
    };
  }
  const stretch = navigator
    ? { startValue: view.from, handleStyle: { color: 'blue', borderColor: 'transparent' }, handleIcon: 'path://M0 0h3v24h-3z' }
    : { startValue: 0, endValue: xAxis?.max, zoomLock: true, showDataShadow: false, handleSize: 0 };
  const [place, room] =
    chart.type === 'bar'
      ? [{ yAxisIndex: 0, right: 2, width: 24 }, { right: whole.grid.right + 30 }]
      : [{ xAxisIndex: 0, bottom: 4, height: 24, left: 12, right: 12 }, { bottom: 36 }];
  return { ...whole, grid: { ...whole.grid, ...room }, dataZoom: [{ ...slider, ...stretch, ...place }] };
};
