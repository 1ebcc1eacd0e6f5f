import 'echarts/lib/chart/candlestick';
import 'echarts/lib/component/dataZoom';
import { categoriesOf, draw as drawAxes } from './axes';
import { type Draw, slider, widest } from './look';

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
  // The last date stands under its point, and half of it beyond.
  const half = widest(categoriesOf(description)) / 2;
  const beyond = navigator && { right: half, outerBoundsMode: 'auto', outerBounds: { ...whole.grid, ...room } };
  return { ...whole, grid: { ...whole.grid, ...beyond, ...room }, dataZoom: [{ ...slider, ...stretch, ...place }] };
};
