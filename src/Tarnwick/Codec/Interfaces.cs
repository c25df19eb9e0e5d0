namespace Tarnwick.Codec;

/// <summary>Reads its own state back, one tagged entry at a time. Tags that it doesn't know are passed over.</summary>
public interface ICfgDecode
{
    void DecodeTag(string key, CfgData data);
}

/// <summary>Writes its own state as tagged entries.</summary>
public interface ICfg : ICfgDecode
{
    CfgEncoder Encode();
}

/// <summary>Reads its whole text by itself.</summary>
public interface ICfgCustom : ICfg
{
    void DecodeInternal(CfgData data);
}

/// <summary>Can tell that it holds nothing worth writing.</summary>
public interface ICanBeDefaultCfg : ICfg
{
    bool IsDefault { get; }
}

/// <summary>Proposes a tag for itself.</summary>
public interface ITaggedCfg : ICfg
{
    string TagForConfig { get; }
}

/// <summary>Belongs to a class that is found by a tag.</summary>
public interface IGotClassTag
{
    string ClassTag { get; }
}
