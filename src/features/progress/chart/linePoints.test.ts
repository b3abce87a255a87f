/*
 * Checks the chart geometry by exact figures: where samples land, which point a finger finds and
 * where a bubble goes.
 */
import { bubbleTop, linePoints, nearestPoint, pointsText } from './linePoints';

test('a line runs from right to left and keeps off its edges', () => {
  const points = linePoints([1, 0.5, 0], { width: 210, height: 46, insetX: 5, insetY: 6 });
  expect(pointsText(points)).toBe('205.0,6.0 105.0,23.0 5.0,40.0');
  expect([999, 155, 154, 0].map((x) => nearestPoint(points, x))).toEqual([0, 0, 1, 2]);
  expect(nearestPoint(points.slice(0, 1), 5)).toBeNull();
});

test('a bubble stands over its point, or under one that is too high', () => {
  // For y = 6, 6 - 40 - 8 = -42 passes the overhang of 28, so the bubble goes under, at 14.
  expect([40, 6].map((y) => bubbleTop(y, 40, 46))).toEqual([-8, 14]);
});
