using Newtonsoft.Json;
using Tovlin.Engine.Storage;

namespace Tovlin.Core.Assets;

/// <summary>The address of an asset, and its last load. Configuration assets contain only the address.</summary>
[JsonConverter(typeof(Converter))]
public sealed class AssetReference(string address)
{
    public string Address { get; } = address;

    public AssetHandle? OperationHandle { get; private set; }

    /// <summary>The asset; null until it is loaded, and after it was released.</summary>
    public object? Asset => OperationHandle?.Result;

    public AssetHandle<T> LoadAssetAsync<T>()
        where T : class
    {
        var load = World.Current.Assets.Load<T>(Address);
        OperationHandle = load;
        return load;
    }

    public override string ToString() => Address;

    private sealed class Converter : JsonConverter<AssetReference>
    {
        public override AssetReference? ReadJson(
            JsonReader reader, Type objectType, AssetReference? existingValue, bool hasExistingValue, JsonSerializer serializer) =>
            reader.Value is string { Length: > 0 } address ? new(address) : null;

        public override void WriteJson(JsonWriter writer, AssetReference? value, JsonSerializer serializer) =>
            writer.WriteValue(value?.Address);
    }
}
