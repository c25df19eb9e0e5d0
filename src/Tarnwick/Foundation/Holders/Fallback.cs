namespace Tarnwick.Foundation.Holders;

/// <summary>Values that can be set by hand. While they aren't, a default from the caller is used.</summary>
public static partial class Fallback
{
    public abstract class FallbackValueGeneric<T>
        where T : struct
    {
        /// <summary>The value that was set last. It is kept while <see cref="IsSet"/> is false.</summary>
        public T manualValue;

        /// <summary>Whether the value set by hand is used. Switching this off keeps the value for later.</summary>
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

    /// <summary>Stores a member of any enum.</summary>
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
