namespace Tarnwick.Graphics.Shading;

/// <summary>Creates separate materials for effects on first use, so that shared materials stay unchanged.</summary>
public static partial class MaterialInstancer
{
    /// <summary>Copies the material of the first graphic and assigns the copy to all of them.</summary>
    private static Material? CopyFor(List<Graphic?> users)
    {
        if (users.FirstOrDefault().OrNull()?.Material is not { } shared)
            return null;
        var copy = new Material(shared);
        foreach (var user in users)
            user.OrNull()?.Material = copy;
        return copy;
    }

    public sealed class ForUiGraphics(Graphic? graphic)
    {
        private Material? _labelMaterialInstance;

        public List<Graphic?> materialUsers { get; } = [graphic];

        public Material? MaterialInstance => _labelMaterialInstance = _labelMaterialInstance.OrNull() ?? CopyFor(materialUsers);
    }

    /// <summary>Copies a material for graphics that are only known later. The copy is named after the first one.</summary>
    /// <param name="instantiateInEditor">Has no effect in the game. Authoring tools use it outside a running game.</param>
    public sealed class ForMeshRenderer(bool instantiateInEditor = false)
    {
        private Material? _materialInstance;

        public bool instantiateInEditor { get; } = instantiateInEditor;

        public List<Graphic?> materialUsers { get; private set; } = [];

        public Material? MaterialInstance
        {
            get
            {
                if (_materialInstance.Exists())
                    return _materialInstance;
                _materialInstance = CopyFor(materialUsers);
                _materialInstance?.Name = TwGeneral.F("Instanced material of {0}", materialUsers[0]!.Object.Name);
                return _materialInstance;
            }
        }

        public Material? GetMaterialInstance(Graphic? renderer)
        {
            if (!_materialInstance.Exists())
                materialUsers = [renderer];
            return MaterialInstance;
        }
    }

    /// <summary>Copies a material without assigning the copy to any graphic.</summary>
    public sealed partial class Unmanaged
    {
        private Material? _instance;

        public Material? sourceMaterial { get; set; }

        public Material? Instance
        {
            get
            {
                if (_instance.Exists())
                    return _instance;
                if (sourceMaterial.Exists())
                    return _instance = new(sourceMaterial);
                TwLog.ChillLogger.LogErrorOnce("No sourceMaterial in material instancer", "noSrcMat");
                return null;
            }
        }
    }

    /// <summary>A single material that is reused with different shaders.</summary>
    public sealed class ByShader
    {
        private Material? _instance;

        public Material Get(Effect shader)
        {
            _instance = _instance.OrNull() ?? new(shader);
            _instance.Effect = shader;
            return _instance;
        }
    }
}
