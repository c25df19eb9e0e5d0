namespace Tarnwick.Foundation.Holders;

public static partial class Gate
{
    /// <summary>
    /// Lets only the first call in a frame pass, for work that is requested several times. In an authoring tool, where no frames may run,
    /// it lets a call pass every 10 ms.
    /// </summary>
    public sealed class Frame : GateBase
    {
        private readonly SystemTime _editorGateTime = new();
        private long _frameIndex;
        private int _editorFrames;

        /// <summary>Whether a call has passed in this frame. Setting it to false lets the next call pass.</summary>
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

        /// <summary>Returns true at the first call in a frame.</summary>
        public bool TryEnter()
        {
            var frame = CurrentFrame;
            if (ValueIsDefined && _frameIndex == frame)
                return false;
            ValueIsDefined = true;
            _frameIndex = frame;
            return true;
        }

        /// <summary>Returns true at the first call in a frame. Also tells whether the gate was in use before this call.</summary>
        public bool TryEnter(out bool wasInitialized)
        {
            wasInitialized = ValueIsDefined;
            return TryEnter();
        }
    }

    /// <summary>Measures the time between calls. The first call only starts the clock.</summary>
    public abstract partial class TimeBase<T> : GateBase
        where T : struct
    {
        protected T _lastTime;

        /// <summary>When the clock was last restarted. Reading this starts it if it isn't running.</summary>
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

        /// <summary>Restarts the clock.</summary>
        public void Update() => _lastTime = GetCurrent;

        /// <summary>Returns the seconds since the last update; 0 at the first call.</summary>
        public double GetDeltaWithoutUpdate() => WasInitialized() ? GetDeltaSeconds_Internal() : 0;

        public double GetSecondsDeltaAndUpdate()
        {
            var delta = GetDeltaWithoutUpdate();
            Update();
            return delta;
        }

        /// <summary>Returns true and restarts the clock if at least this much time has passed.</summary>
        public bool TryUpdateIfTimePassed(double secondsPassed)
        {
            if (!WasInitialized() || GetDeltaSeconds_Internal() < secondsPassed)
                return false;
            Update();
            return true;
        }

        /// <summary>
        /// Returns true and restarts the clock if at least this much time has passed. Also tells whether it was running before this call.
        /// </summary>
        public bool TryUpdateIfTimePassed(double secondsPassed, out bool wasInitialized)
        {
            wasInitialized = ValueIsDefined;
            return TryUpdateIfTimePassed(secondsPassed);
        }

        protected abstract double GetDeltaSeconds_Internal();

        /// <summary>Starts the clock if it isn't running. Returns whether it was running before this call.</summary>
        protected bool WasInitialized()
        {
            if (ValueIsDefined)
                return true;
            ValueIsDefined = true;
            Update();
            return false;
        }
    }

    /// <summary>Measures by the device's clock. The player can change that, so the time passed may be negative.</summary>
    public sealed class SystemTime : TimeBase<DateTime>
    {
        protected override DateTime GetCurrent => Time.LocalNow;

        protected override double GetDeltaSeconds_Internal() => (GetCurrent - _lastTime).TotalSeconds;
    }

    /// <summary>Measures by game time, which stops while the game is paused.</summary>
    public sealed class EngineTimeScaled : TimeBase<double>
    {
        protected override double GetCurrent => Time.Elapsed;

        protected override double GetDeltaSeconds_Internal() => GetCurrent - _lastTime;
    }

    /// <summary>Measures by the time that the frames take, which goes on while the game is paused.</summary>
    public sealed class EngineTimeUnScaled : TimeBase<double>
    {
        protected override double GetCurrent => Time.UnscaledElapsed;

        protected override double GetDeltaSeconds_Internal() => GetCurrent - _lastTime;
    }
}
