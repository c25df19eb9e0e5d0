using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Tarnwick.Codec.Presets;

/// <summary>Goes into JSON as one Cfg text, which is written just before and read just after.</summary>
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

/// <summary>The same for configuration assets, which are plain objects in JSON files, too.</summary>
public abstract class CfgSelfSerializationBaseScriptableObject : CfgSelfSerializationBase;
