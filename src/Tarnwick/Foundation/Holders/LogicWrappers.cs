using System.Numerics;

namespace Tarnwick.Foundation.Holders;

/// <summary>Small classes for states that would otherwise need several fields.</summary>
public partial class LogicWrappers
{
    /// <summary>A request that is made once and used once.</summary>
    public sealed class Request
    {
        public bool IsRequested { get; private set; }

        public bool CreateRequest() => IsRequested = true;

        public bool TryUseRequest()
        {
            var wasRequested = IsRequested;
            IsRequested = false;
            return wasRequested;
        }

        /// <summary>Makes a request if the argument is true. It never cancels one.</summary>
        public void Feed(bool createRequest) => IsRequested |= createRequest;
    }

    public sealed class CountDown
    {
        public int Count { get; private set; }

        public bool IsFinished => Count < 1;

        public void RemoveOne() => Count--;

        public void ResetCountDown(int newCount) => Count = newCount;

        public void AddToCountdown(int valueToAdd) => Count += valueToAdd;
    }

    /// <summary>A deadline in game time. A timer that was never started counts as finished.</summary>
    public sealed class Timer
    {
        private double _endTime;

        public bool IsInitialized { get; private set; }

        public bool IsFinished => Time.Elapsed >= _endTime;

        public void Restart(float seconds)
        {
            IsInitialized = true;
            _endTime = Time.Elapsed + seconds;
        }

        /// <summary>Moves the deadline to a later time, but never to an earlier one.</summary>
        public void SetMax(float seconds)
        {
            IsInitialized = true;
            _endTime = Math.Max(Time.Elapsed + seconds, _endTime);
        }

        /// <summary>Marks the timer as not started. The deadline itself stays.</summary>
        public void Clear() => IsInitialized = false;
    }

    public sealed partial class CountUpToMax(int maxCount)
    {
        private int _maxCount = maxCount;

        public int Count { get; private set; }

        public bool IsFinished
        {
            get => Count >= _maxCount;
            set => Count = value ? _maxCount : 0;
        }

        public void AddOne() => Count++;

        public void Restart() => Count = 0;
    }

    /// <summary>A countdown that counts as finished until it is started.</summary>
    public sealed partial class CountDownFromMax(int maxCount) : IGotReadOnlyName
    {
        private int _maxCount = maxCount;

        public int Count { get; private set; }

        public bool IsFinished
        {
            get => Count < 1;
            set => Count = value ? 0 : _maxCount;
        }

        public void RemoveOne() => Count--;

        public void Restart() => Count = _maxCount;

        public string GetReadOnlyName() => IsFinished ? "Finished" : $"{(_maxCount - Count) * 100 / _maxCount}% ({Count}/{_maxCount})";
    }

    /// <summary>
    /// Divides game time into segments of equal length and returns how many have passed. The remaining time counts towards the next one.
    /// </summary>
    /// <param name="segmentLength">The length of a segment in seconds, greater than 0.</param>
    /// <param name="returnOnFirstRequest">The result of the first request, which starts the clock.</param>
    public sealed class TimeFixedSegmenter(float segmentLength, int returnOnFirstRequest)
    {
        private double? _lastTime;

        public int GetSegmentsWithouUpdate() => GetSegmentsWithouUpdate(segmentLength);

        public int GetSegmentsWithouUpdate(float segment)
        {
            if (_lastTime is { } since)
                return (int)Math.Floor((Time.Elapsed - since) / segment);
            _lastTime = Time.Elapsed;
            return returnOnFirstRequest;
        }

        public int GetSegmentsAndUpdate() => GetSegmentsAndUpdate(segmentLength);

        public int GetSegmentsAndUpdate(float segment)
        {
            var segments = GetSegmentsWithouUpdate(segment);
            _lastTime += segments * segment;
            return segments;
        }

        public void Reset() => _lastTime = null;
    }

    /// <summary>Divides a movement into steps of equal length. The remaining distance counts towards the next step.</summary>
    public sealed class DeltaPositionSegments
    {
        private Vector3 _previousPosition;

        public void Reset(Vector3 position) => _previousPosition = position;

        /// <param name="newPosition">The new position.</param>
        /// <param name="delta">The length of a step, greater than 0.</param>
        /// <param name="points">The end points of all complete steps.</param>
        public bool TryGetSegments(Vector3 newPosition, float delta, out Vector3[] points)
        {
            var distance = Vector3.Distance(_previousPosition, newPosition);
            points = new Vector3[(int)(distance / delta)];
            if (points.Length == 0)
                return false;
            var step = (newPosition - _previousPosition) / distance * delta;
            for (var i = 0; i < points.Length; i++)
                points[i] = _previousPosition + step * (i + 1);
            _previousPosition = points[^1];
            return true;
        }
    }
}
