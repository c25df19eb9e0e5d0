namespace Tarnwick.Foundation.Holders;

/// <summary>
/// Small objects that remember a value and answer a simple question: whether the value has changed, whether this is the first call in the
/// frame, or whether enough time has passed.
/// </summary>
public static partial class Gate
{
    public abstract class GateBase
    {
        /// <summary>Whether a value, frame or time has been stored.</summary>
        protected bool ValueIsDefined { get; set; }
    }

    /// <summary>Lets a value pass if it differs from the last one that passed. The first value always passes.</summary>
    public abstract class GateGenericBase<T> : GateBase
        where T : struct
    {
        public T CurrentValue { get; private set; }

        /// <summary>Whether the value would pass. Doesn't change anything.</summary>
        public virtual bool IsDirty(T newValue) => !ValueIsDefined || DifferentFromPrevious(newValue);

        public virtual bool TryChange(T value) => PassIf(!ValueIsDefined || DifferentFromPrevious(value), value);

        /// <param name="value">The new value.</param>
        /// <param name="wasInitialized">Whether there was a value before this call.</param>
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

    /// <summary>Compares values of any value type by their own equality.</summary>
    public class GateGenericValue<T> : GateGenericBase<T>
        where T : struct
    {
        protected override bool DifferentFromPrevious(T newValue) => !EqualityComparer<T>.Default.Equals(newValue, CurrentValue);
    }

    /// <summary>Tells whether data has changed since it was last processed. It starts as changed.</summary>
    public sealed class DirtyVersion
    {
        private int _dataVersion;

        /// <summary>The version of the data that was processed last.</summary>
        public int Version { get; private set; } = -1;

        /// <summary>Whether there are unprocessed changes. Setting true adds a change, setting false marks all as processed.</summary>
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

        /// <summary>Marks all changes as processed if there are at least this many. Returns whether there were.</summary>
        public bool TryClear(int versionDifference) => TryClear(_dataVersion - Version >= versionDifference);

        private bool TryClear(bool isDue)
        {
            if (isDue)
                Version = _dataVersion;
            return isDue;
        }
    }
}
