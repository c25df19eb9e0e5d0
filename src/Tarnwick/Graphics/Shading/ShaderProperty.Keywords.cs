namespace Tarnwick.Graphics.Shading;

public static partial class ShaderProperty
{
    /// <summary>A shader keyword that applies to all materials.</summary>
    public sealed partial class Feature(string name)
    {
        public bool Enabled
        {
            get;
            set => TwEngine.SetShaderKeyword(name, field = value);
        }

        public override string ToString() => name;
    }

    /// <summary>A group of global shader keywords, of which at most one is on.</summary>
    public sealed partial class KeywordEnum(string name, params string[] values)
    {
        private string? _lastValue;

        public IReadOnlyList<string> Values => values;

        /// <summary>
        /// Switches a keyword on or off. Reading returns true for the keyword that was set last, even if it was switched off.
        /// </summary>
        public bool this[string key]
        {
            get => key == _lastValue;
            set
            {
                TwEngine.SetShaderKeyword(_lastValue, false);
                TwEngine.SetShaderKeyword(_lastValue = key, value);
            }
        }

        public override string ToString() => name;
    }

    /// <summary>A keyword of a material, together with a number of the same name that is 1 or 0.</summary>
    public sealed partial class MaterialToggle(string keywordName)
    {
        private readonly int _keywordId = ValueNames.IdOf(keywordName);

        public bool LastValue { get; set; }

        public void SetOn(Material? material)
        {
            material?.Set(_keywordId, LastValue ? 1f : 0f);
            TwEngine.SetShaderKeyword(material, keywordName, LastValue);
        }

        public void SetOn(Material? material, bool value)
        {
            LastValue = value;
            SetOn(material);
        }

        public override string ToString() => keywordName;
    }

    /// <summary>A shader that is searched for once, when it is first needed.</summary>
    public sealed class ShaderName(string name)
    {
        private Effect? _shader;
        private bool _triedToFind;

        public Effect? Shader
        {
            get
            {
                if (!_triedToFind)
                    Reload();
                return _shader;
            }
        }

        public bool Found => _shader is not null;

        public void Reload()
        {
            (_shader, _triedToFind) = (World.Current.Materials.FindEffect(name), true);
            if (_shader is null)
                Log.Error(TwGeneral.F("Failed to find {0}", name));
        }
    }
}
