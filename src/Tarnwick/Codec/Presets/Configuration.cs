using Newtonsoft.Json;

namespace Tarnwick.Codec.Presets;

/// <summary>A named Cfg text that has captured the state of something. Of all of one kind, at most one is the active one.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract partial class Configuration(string name = "New Config") : IGotName
{
    [JsonProperty]
    public string? name = name;

    /// <summary>Empty until it has been saved.</summary>
    [JsonProperty]
    public CfgData data;

    public Configuration? ActiveConfiguration
    {
        get => ActiveConfig_Internal;
        set
        {
            if (value != ActiveConfig_Internal)
                ActiveConfig_Internal = value;
        }
    }

    public string? NameForInspector
    {
        get => name;
        set => name = value;
    }

    /// <summary>Where the kind keeps its active one, the same for all of it.</summary>
    protected abstract Configuration? ActiveConfig_Internal { get; set; }

    public abstract CfgEncoder EncodeData();

    public void SetAsCurrent() => ActiveConfiguration = this;

    public void SaveCurrentState() => data = EncodeData().CfgData;
}
