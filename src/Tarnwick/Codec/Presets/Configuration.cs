using Newtonsoft.Json;

namespace Tarnwick.Codec.Presets;

/// <summary>A named preset with the saved state of something, as Cfg text. At most one preset of each kind is active.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract partial class Configuration(string name = "New Config") : IGotName
{
    [JsonProperty]
    public string? name = name;

    /// <summary>The saved state; empty until something is saved.</summary>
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

    /// <summary>The active preset. All presets of a kind share this value.</summary>
    protected abstract Configuration? ActiveConfig_Internal { get; set; }

    public abstract CfgEncoder EncodeData();

    public void SetAsCurrent() => ActiveConfiguration = this;

    public void SaveCurrentState() => data = EncodeData().CfgData;
}
