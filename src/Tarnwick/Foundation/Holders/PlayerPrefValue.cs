namespace Tarnwick.Foundation.Holders;

/// <summary>
/// Values that are stored in the preferences, each under its own key. They are read only on first use, so two objects with the same key
/// don't notice each other's changes.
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

        /// <summary>Returns the value that was stored or set last, or the default value.</summary>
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

        /// <summary>Stores the default value.</summary>
        public void Clear() => SetValue(DefaultValue);

        /// <summary>Whether a value is stored, even if it equals the default.</summary>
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

    /// <summary>A flag that is stored as a whole number. All numbers above 0 mean true.</summary>
    public sealed partial class Bool(string key, bool defaultValue) : BaseGeneric<bool>(key, defaultValue)
    {
        public static bool From(int value) => value > 0;

        public static bool From(bool value) => value;

        protected override void SaveValue(bool value) => World.Current.Preferences.SetInt(Key, value ? 1 : 0);

        protected override bool LoadValue() => From(World.Current.Preferences.GetInt(Key, DefaultValue ? 1 : 0));
    }
}
