using System.Diagnostics.CodeAnalysis;
using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Tarnwick.Foundation.Holders;

/// <summary>Objects whose class is chosen by its name from all classes that can be assigned to T.</summary>
public static partial class TypedInstance
{
    /// <summary>
    /// A part of a configuration asset that can be of different classes. It is stored as the name of the class and its fields in JSON. The
    /// object is created on first use, and written back before the asset is saved.
    /// </summary>
    [JsonObject(MemberSerialization.OptIn)]
    public abstract partial class JsonSerializable<T>
        where T : class
    {
        private T? _decoded;
        private bool _isDecoded;

        [JsonProperty]
        public string Type { get; private set; } = "";

        [JsonProperty]
        public string Data { get; private set; } = "{}";

        public static IReadOnlyList<Type> PossibleTypes => TwGeneral.GetTypesAssignableFrom<T>();

        public T? Decoded
        {
            get
            {
                if (!_isDecoded)
                    FromJson();
                return _decoded;
            }

            set
            {
                ArgumentNullException.ThrowIfNull(value);
                _decoded = value;
                _isDecoded = true;
                Type = value.GetType().Name;
            }
        }

        /// <summary>The class of the object. A new class takes effect when the data is next read.</summary>
        [DisallowNull]
        public Type? InstanceType
        {
            get => _isDecoded && _decoded is not null ? _decoded.GetType() : CachedTypes.Get(Type);
            set => Type = value.Name;
        }

        public bool TryGetDecoded([NotNullWhen(true)] out T? value) => (value = Decoded) is not null;

        public void FromJson()
        {
            if (InstanceType is not { } type)
            {
                Log.Error(TwGeneral.F("Target Type {0} not found", Type));
                return;
            }

            (_isDecoded, _decoded) = (true, null);
            try
            {
                // The data comes from files. It may set fields but not name classes, which is the default setting of the serializer.
                _decoded = Activator.CreateInstance(type) as T;
                if (_decoded is null)
                    Log.Error(TwGeneral.F("Failed to Create Instance of {0}", type));
                else
                    JsonConvert.PopulateObject(Data, _decoded);
            }
            catch (Exception e)
            {
                Log.Exception(e, $"reading a {type.Name}");
            }
        }

        public void ToJson()
        {
            if (!_isDecoded || _decoded is null)
                return;
            try
            {
                Data = JsonConvert.SerializeObject(_decoded);
                Type = _decoded.GetType().Name;
            }
            catch (Exception e)
            {
                Log.Exception(e, $"writing a {_decoded.GetType().Name}");
            }
        }

        [OnSerializing]
        internal void OnBeforeSerialize(StreamingContext context) => ToJson();

        [OnDeserialized]
        internal void OnAfterDeserialize(StreamingContext context) => _isDecoded = false;

        /// <summary>The classes by their short names. If two have the same name, the later one is used.</summary>
        public static class CachedTypes
        {
            private static readonly Lazy<Dictionary<string, Type>> byKey =
                new(() => PossibleTypes.GroupBy(type => type.Name).ToDictionary(same => same.Key, same => same.Last()));

            public static Type? Get(string? key) => byKey.Value.GetValueOrDefault(key ?? "");

            public static bool TryGet(string? key, [NotNullWhen(true)] out Type? type) => (type = Get(key)) is not null;
        }
    }

    /// <summary>
    /// Creates an object of a named class on first use and keeps it. If there is no such class, the result stays null until
    /// <see cref="Clear"/> is called.
    /// </summary>
    public partial class Simple<T>
        where T : class
    {
        private T? _instance;
        private bool _isCreated;

        /// <summary>Returns the object. If the name differs from the object's class, a new object is created.</summary>
        public virtual T? GetInstance(string name)
        {
            if (_isCreated && (_instance is null || _instance.GetType().Name == name))
                return _instance;
            _isCreated = true;
            try
            {
                _instance = Instanciate(name);
            }
            catch (Exception e)
            {
                Log.Exception(e, $"making a {name}");
            }

            return _instance;
        }

        public void Clear()
        {
            _isCreated = false;
            _instance = null;
        }

        protected virtual T? Instanciate(string name) =>
            TwGeneral.GetTypesAssignableFrom<T>().FirstOrDefault(type => type.Name == name) is { } found
                ? Activator.CreateInstance(found) as T
                : null;
    }
}
