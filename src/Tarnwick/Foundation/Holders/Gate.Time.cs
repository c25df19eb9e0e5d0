namespace Tarnwick.Foundation.Holders;

public static partial class Gate
{
    /// <summary>
    /// Opens once in a frame, for work that is asked for more often. An editor may stand still between frames, so there it opens
    /// again every 10 ms.
    /// </summary>
    public sealed class Frame : GateBase
    {
        private readonly SystemTime _editorGateTime = new();
        private long _frameIndex;
        private int _editorFrames;

        /// <summary>Setting false lets the next call in this frame pass again.</summary>
        public bool DoneThisFrame
        {
            get => ValueIsDefined && _frameIndex == CurrentFrame;
            set
            {
                ValueIsDefined = true;
                _frameIndex = value ? CurrentFrame : CurrentFrame - 1;
            }
        }

        private long CurrentFrame
        {
            get
            {
                if (World.Current.Device.IsEditor && _editorGateTime.TryUpdateIfTimePassed(0.01f))
                    _editorFrames++;
                return Time.Frame + _editorFrames;
            }
        }

        public bool TryEnter()
        {
            var frame = CurrentFrame;
            if (ValueIsDefined && _frameIndex == frame)
                return false;
            ValueIsDefined = true;
            _frameIndex = frame;
            return true;
        }

        public bool TryEnter(out bool wasInitialized)
        {
            wasInitialized = ValueIsDefined;
            return TryEnter();
        }
    }

    /// <summary>Measures time between calls. Its clock starts at the first use, which therefore never passes.</summary>
    public abstract partial class TimeBase<T> : GateBase
        where T : struct
    {
        protected T _lastTime;

        public T LastTime
        {
            get
            {
                WasInitialized();
                return _lastTime;
            }

            set
            {
                ValueIsDefined = true;
                _lastTime = value;
            }
        }

        protected abstract T GetCurrent { get; }

        public void Update() => _lastTime = GetCurrent;

        /// <summary>Seconds since the last update; 0 at the first use.</summary>
        public double GetDeltaWithoutUpdate() => WasInitialized() ? GetDeltaSeconds_Internal() : 0;

        public double GetSecondsDeltaAndUpdate()
        {
            var delta = GetDeltaWithoutUpdate();
            Update();
            return delta;
        }

        /// <summary>Passes once that much time has gathered, and then begins anew.</summary>
        public bool TryUpdateIfTimePassed(double secondsPassed)
        {
            if (!WasInitialized() || GetDeltaSeconds_Internal() < secondsPassed)
                return false;
            Update();
            return true;
        }

        public bool TryUpdateIfTimePassed(double secondsPassed, out bool wasInitialized)
        {
            wasInitialized = ValueIsDefined;
            return TryUpdateIfTimePassed(secondsPassed);
        }

        protected abstract double GetDeltaSeconds_Internal();

        /// <summary>False when the clock has only just been started, by this call.</summary>
        protected bool WasInitialized()
        {
            if (ValueIsDefined)
                return true;
            ValueIsDefined = true;
            Update();
            return false;
        }
    }

    /// <summary>By the device's clock, which people can change: the delta may be negative.</summary>
    public sealed class SystemTime : TimeBase<DateTime>
    {
        protected override DateTime GetCurrent => Time.LocalNow;

        protected override double GetDeltaSeconds_Internal() => (GetCurrent - _lastTime).TotalSeconds;
    }

    /// <summary>By game time, which stands still while the game is paused.</summary>
    public sealed class EngineTimeScaled : TimeBase<double>
    {
        protected override double GetCurrent => Time.Elapsed;

        protected override double GetDeltaSeconds_Internal() => GetCurrent - _lastTime;
    }

    public sealed class EngineTimeUnScaled : TimeBase<double>
    {
        protected override double GetCurrent => Time.UnscaledElapsed;

        protected override double GetDeltaSeconds_Internal() => GetCurrent - _lastTime;
    }
}
