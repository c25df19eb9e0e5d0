namespace Tarnwick.Foundation.Holders;

/// <summary>
/// Small objects that answer one question cheaply and remember the answer: has this value changed, is this the first call in
/// the frame, has that much time passed.
/// </summary>
public static partial class Gate
{
    public abstract class GateBase
    {
        /// <summary>A value, frame or time has been taken in.</summary>
        protected bool ValueIsDefined { get; set; }
    }

    /// <summary>Lets a value through when it differs from the last one that passed. The first one always passes.</summary>
    public abstract class GateGenericBase<T> : GateBase
        where T : struct
    {
        public T CurrentValue { get; private set; }

        /// <summary>Would the value pass? Changes nothing.</summary>
        public virtual bool IsDirty(T newValue) => !ValueIsDefined || DifferentFromPrevious(newValue);

        public virtual bool TryChange(T value) => PassIf(!ValueIsDefined || DifferentFromPrevious(value), value);

        /// <param name="value">The value that wants to pass.</param>
        /// <param name="wasInitialized">Whether a value had been taken in before this call.</param>
        public virtual bool TryChange(T value, out bool wasInitialized)
        {
            wasInitialized = ValueIsDefined;
            return TryChange(value);
        }

        protected abstract bool DifferentFromPrevious(T newValue);

        protected void SetValue(T value)
        {
            CurrentValue = value;
            ValueIsDefined = true;
        }

        protected bool PassIf(bool passes, T value)
        {
            if (passes)
                SetValue(value);
            return passes;
        }
    }

    /// <summary>For any value type, by its own equality.</summary>
    public class GateGenericValue<T> : GateGenericBase<T>
        where T : struct
    {
        protected override bool DifferentFromPrevious(T newValue) => !EqualityComparer<T>.Default.Equals(newValue, CurrentValue);
    }

    /// <summary>Tells whether data has moved on since it was last worked through. A new one is dirty.</summary>
    public sealed class DirtyVersion
    {
        private int _dataVersion;

        /// <summary>The version last cleared to.</summary>
        public int Version { get; private set; } = -1;

        /// <summary>Setting true counts one more change, setting false clears them all.</summary>
        public bool IsDirty
        {
            get => _dataVersion != Version;
            set
            {
                if (value)
                    _dataVersion++;
                else
                    Version = _dataVersion;
            }
        }

        public bool TryClear() => TryClear(IsDirty);

        /// <summary>Clears only when at least so many changes have piled up.</summary>
        public bool TryClear(int versionDifference) => TryClear(_dataVersion - Version >= versionDifference);

        private bool TryClear(bool isDue)
        {
            if (isDue)
                Version = _dataVersion;
            return isDue;
        }
    }
}
