namespace Tarnwick.Codec;

/// <summary>An object that reads its state, one tagged entry at a time. Unknown tags are ignored.</summary>
public interface ICfgDecode
{
    void DecodeTag(string key, CfgData data);
}

/// <summary>An object that can also write its state as tagged entries.</summary>
public interface ICfg : ICfgDecode
{
    CfgEncoder Encode();
}

/// <summary>An object that reads its whole text with its own code.</summary>
public interface ICfgCustom : ICfg
{
    void DecodeInternal(CfgData data);
}

/// <summary>An object that knows whether it has only default values, which needn't be written.</summary>
public interface ICanBeDefaultCfg : ICfg
{
    bool IsDefault { get; }
}

/// <summary>An object that suggests a tag for itself.</summary>
public interface ITaggedCfg : ICfg
{
    string TagForConfig { get; }
}

/// <summary>An object whose class is found by a tag.</summary>
public interface IGotClassTag
{
    string ClassTag { get; }
}
