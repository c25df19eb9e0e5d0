namespace Tarnwick.Graphics.Procedural;

/// <summary>The base for tools that a developer can add to a rounded graphic.</summary>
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

/// <summary>A tool that sets the same distance to all four sides of the parent.</summary>
[TaggedTypes.Tag(CLASS_KEY)]
public sealed partial class RoundedButtonStretchedUniformOffset : RoundedButtonModuleBase
{
    public const string CLASS_KEY = "StretchedOffset";

    /// <summary>The end of the tool's slider.</summary>
    public float size = 100;

    public override string ClassTag => CLASS_KEY;

    public override CfgEncoder Encode() => new CfgEncoder().Add("b", base.Encode).Add("s", size);

    public override void DecodeTag(string key, CfgData data)
    {
        if (key == "s")
            size = data.ToFloat();
    }
}

/// <summary>A tool that gives the graphic the size of a tiled texture of its material.</summary>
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
