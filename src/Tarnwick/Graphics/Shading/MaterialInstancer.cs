namespace Tarnwick.Graphics.Shading;

/// <summary>Holders that give an effect a material of its own at the first request, so that the shared one stays as it is.</summary>
public static partial class MaterialInstancer
{
    /// <summary>A copy of the first graphic's material, which all of them wear from then on.</summary>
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

    /// <summary>For users that are known only later; the copy is named after the first.</summary>
    /// <param name="instantiateInEditor">Counts only outside a running game, where nothing of ours is ever asked.</param>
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

    /// <summary>A copy that nobody wears.</summary>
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

    /// <summary>One material that takes whatever shader is asked for.</summary>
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
