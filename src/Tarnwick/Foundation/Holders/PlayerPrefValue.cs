namespace Tarnwick.Foundation.Holders;

/// <summary>
/// Values that are remembered on this machine, each under one key. The store is read at the first use only, so two values of
/// one key don't see each other's changes.
/// </summary>
public static partial class PlayerPrefValue
{
    public abstract partial class BaseGeneric<T>(string key, T defaultValue)
    {
        private T _setValue = defaultValue;
        private bool _initialized;
        private bool _setByUser;

        protected string Key { get; } = key;

        protected T DefaultValue { get; } = defaultValue;

        /// <summary>What was stored or set last, or the default.</summary>
        public T GetValue()
        {
            Initialize();
            return _setValue;
        }

        public void SetValue(T value)
        {
            _setValue = value;
            _initialized = true;
            _setByUser = true;
            SaveValue(value);
        }

        /// <summary>Stores the default.</summary>
        public void Clear() => SetValue(DefaultValue);

        /// <summary>Something is stored, be it the default.</summary>
        public bool SetByUser()
        {
            Initialize();
            return _setByUser;
        }

        public override string ToString() => GetValue()?.ToString() ?? "";

        protected abstract void SaveValue(T value);

        protected abstract T LoadValue();

        private void Initialize()
        {
            if (_initialized)
                return;
            _initialized = true;
            _setByUser = World.Current.Preferences.Has(Key);
            if (_setByUser)
                _setValue = LoadValue();
        }
    }

    public sealed partial class Int(string key, int defaultValue) : BaseGeneric<int>(key, defaultValue)
    {
        protected override void SaveValue(int value) => World.Current.Preferences.SetInt(Key, value);

        protected override int LoadValue() => World.Current.Preferences.GetInt(Key, DefaultValue);
    }

    public sealed partial class Float(string key, float defaultValue) : BaseGeneric<float>(key, defaultValue)
    {
        protected override void SaveValue(float value) => World.Current.Preferences.SetFloat(Key, value);

        protected override float LoadValue() => World.Current.Preferences.GetFloat(Key, DefaultValue);
    }

    public sealed partial class String(string key, string defaultValue) : BaseGeneric<string>(key, defaultValue)
    {
        protected override void SaveValue(string value) => World.Current.Preferences.SetText(Key, value);

        protected override string LoadValue() => World.Current.Preferences.GetText(Key, DefaultValue);
    }

    /// <summary>Stored as a whole number; everything above 0 is true.</summary>
    public sealed partial class Bool(string key, bool defaultValue) : BaseGeneric<bool>(key, defaultValue)
    {
        public static bool From(int value) => value > 0;

        public static bool From(bool value) => value;

        protected override void SaveValue(bool value) => World.Current.Preferences.SetInt(Key, value ? 1 : 0);

        protected override bool LoadValue() => From(World.Current.Preferences.GetInt(Key, DefaultValue ? 1 : 0));
    }
}
