using System.Globalization;

namespace Utils;

public sealed partial class AnalyticsManager
{
    /// <summary>
    /// Calculates percentiles of samples in buckets. The value at a rank is the best one that the given percentage of
    /// samples reaches or exceeds.
    /// </summary>
    public sealed class PercentilesCalculator
    {
        private readonly string[] _keys;
        private readonly bool _isMoreBetter;
        private readonly int _min;
        private readonly int _max;
        private readonly int _step;
        private readonly float[] _ranks;
        private readonly int[] _valuesCount;
        private readonly int[] _percentiles;
        private int _totalCount;
        private bool _dirty = true;

        public PercentilesCalculator(string name, int worst, int best, int step, params float[] ranks)
        {
            _isMoreBetter = worst < best;
            _min = Math.Min(worst, best);
            _max = Math.Max(worst, best);
            _step = step;
            _ranks = ranks;
            _valuesCount = new int[(_max - _min) / step + 1];
            _percentiles = new int[ranks.Length];
            _keys =
            [
                .. ranks.Select(rank => name + rank.ToString(CultureInfo.InvariantCulture).Replace(".", "")),
            ];
        }

        public void AddMeasure(int value)
        {
            _valuesCount[(Math.Clamp(value, _min, _max) - _min) / _step]++;
            _totalCount++;
            _dirty = true;
        }

        /// <summary>Iterates from the best bucket to the worst. Without samples the results do not change.</summary>
        public void UpdatePercentiles()
        {
            if (!_dirty || _totalCount == 0)
                return;
            int sum = 0,
                rank = 0;
            for (int i = 0; i < _valuesCount.Length && rank < _ranks.Length; i++)
            {
                int bucket = _isMoreBetter ? _valuesCount.Length - 1 - i : i;
                sum += _valuesCount[bucket];
                while (rank < _ranks.Length && (float)sum / _totalCount >= _ranks[rank] / 100)
                    _percentiles[rank++] = _min + bucket * _step;
            }
            _dirty = false;
        }

        public void FillParams(Dictionary<string, object?> data)
        {
            UpdatePercentiles();
            for (int i = 0; i < _keys.Length; i++)
                data[_keys[i]] = _percentiles[i];
        }
    }

    // Null before the first battle.
    private PercentilesCalculator? _fpsPercentiles;
    private PercentilesCalculator? _latencyPercentiles;

    public void InitFPSPercentiles() =>
        _fpsPercentiles = new("fps", 0, 60, 1, 1, 5, 10, 20, 50, 80, 90, 95, 99, 99.99f);

    public void InitLatencyPercentiles() =>
        _latencyPercentiles = new("latency", 5000, 0, 50, 50, 80, 90, 95, 99, 99.9f, 99.99f);

    public void SetFPS(float fps) => _fpsPercentiles?.AddMeasure((int)MathF.Round(fps));

    /// <param name="latency">In milliseconds.</param>
    public void SetLatency(float latency) => _latencyPercentiles?.AddMeasure((int)MathF.Round(latency));
}
