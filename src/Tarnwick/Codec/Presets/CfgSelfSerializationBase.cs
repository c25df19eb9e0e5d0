using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Tarnwick.Codec.Presets;

/// <summary>
/// The base for objects that are stored in JSON as a single Cfg text. It is written before saving and read after loading.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class CfgSelfSerializationBase : ICfg
{
    [JsonProperty]
    private CfgData _data;

    public abstract void DecodeTag(string key, CfgData data);

    public abstract CfgEncoder Encode();

    public virtual void OnBeforeSerialize() => _data = Encode().CfgData;

    public virtual void OnAfterDeserialize() => this.Decode(_data);

    [OnSerializing]
    private void Serializing(StreamingContext context) => OnBeforeSerialize();

    [OnDeserialized]
    private void Deserialized(StreamingContext context) => OnAfterDeserialize();
}

/// <summary>The same base for configuration assets, which are stored as JSON files.</summary>
public abstract class CfgSelfSerializationBaseScriptableObject : CfgSelfSerializationBase;
