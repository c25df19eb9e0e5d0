namespace Tarnwick.Foundation.Holders;

/// <summary>Values that somebody may set by hand, and that otherwise fall back to what the caller says.</summary>
public static partial class Fallback
{
    public abstract class FallbackValueGeneric<T>
        where T : struct
    {
        /// <summary>The last value set, whether it still counts or not.</summary>
        public T manualValue;

        /// <summary>Taking the mark away keeps the value for the next time.</summary>
        public bool IsSet { get; set; }

        public T ManualValue
        {
            get
            {
                if (!IsSet)
                    TwLog.ChillLogger.LogErrosExpOnly(
                        () => TwGeneral.F("Getting unset {0} Value. Returning default", typeof(T)), "FallBackInt");
                return manualValue;
            }

            set
            {
                manualValue = value;
                IsSet = true;
            }
        }

        public T Get(T defaultValue) => IsSet ? manualValue : defaultValue;

        public T Get(Func<T> defaultValueGetter) => IsSet ? manualValue : defaultValueGetter();
    }

    public sealed partial class Int : FallbackValueGeneric<int>
    {
        public Int()
        {
        }

        public Int(int startValue) => ManualValue = startValue;
    }

    /// <summary>Holds a member of any enumeration.</summary>
    public sealed class EnumValueUndefined : FallbackValueGeneric<int>
    {
        public EnumValueUndefined()
        {
        }

        public EnumValueUndefined(int startValue) => ManualValue = startValue;

        public T GetManualEnum<T>()
            where T : struct, Enum => TwGeneral.ToEnum<T>(manualValue);

        public void SetManualEnum<T>(T value)
            where T : struct, Enum => ManualValue = Convert.ToInt32(value);
    }
}
