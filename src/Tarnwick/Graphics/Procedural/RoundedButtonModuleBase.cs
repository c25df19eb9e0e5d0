namespace Tarnwick.Graphics.Procedural;

/// <summary>A tool that a developer can add to a rounded graphic.</summary>
public abstract partial class RoundedButtonModuleBase : IGotClassTag, ICfg, IGotReadOnlyName
{
    public static TaggedTypes.DerrivedList AllTypes => TaggedTypes<RoundedButtonModuleBase>.DerrivedList!;

    public abstract string ClassTag { get; }

    public virtual string GetReadOnlyName() => ClassTag;

    public virtual CfgEncoder Encode() => new();

    public virtual void DecodeTag(string key, CfgData data)
    {
    }
}

/// <summary>Keeps the same distance to all four sides of the parent.</summary>
[TaggedTypes.Tag(CLASS_KEY)]
public sealed partial class RoundedButtonStretchedUniformOffset : RoundedButtonModuleBase
{
    public const string CLASS_KEY = "StretchedOffset";

    /// <summary>How far its slider goes.</summary>
    public float size = 100;

    public override string ClassTag => CLASS_KEY;

    public override CfgEncoder Encode() => new CfgEncoder().Add("b", base.Encode).Add("s", size);

    public override void DecodeTag(string key, CfgData data)
    {
        if (key == "s")
            size = data.ToFloat();
    }
}

/// <summary>Gives the graphic the size that a tiled texture of its material has.</summary>
[TaggedTypes.Tag(CLASS_KEY)]
public sealed partial class RoundedButtonNativeSizeForOverlayOffset : RoundedButtonModuleBase
{
    public const string CLASS_KEY = "TiledNatSize";

    public ShaderProperty.TextureValue referenceTexture = new("_MainTex");

    public override string ClassTag => CLASS_KEY;

    public override CfgEncoder Encode() => new CfgEncoder().Add("b", base.Encode).Add("mp", referenceTexture);

    public override void DecodeTag(string key, CfgData data)
    {
        if (key == "b")
            data.ToDelegate(base.DecodeTag);
        else if (key == "mp")
            referenceTexture.Decode(data);
    }
}
