/*
 * Holds a number, its range and a part of that range for its slider. UpdateRange centres and
 * scales the slider's part and clips it to min and max; the setter of Value and the zoom buttons
 * go through it. Setting Value widens the range if needed, while editing the range on the page
 * goes through FitInto, which clamps the value instead. Only min, max and the value are saved, so
 * after reading, the slider covers the whole range again.
 */
namespace Tarnwick.Foundation;

public static partial class TwUtils
{
    /// <summary>A number with a slider that can be zoomed: the slider then covers only a part of the range, around the value.</summary>
    [Serializable]
    public struct DynamicRangeFloat(float min, float max, float value) : ICfgCustom, ITAVI
    {
        private const float MinWidth = float.Epsilon * 10;

        public float min = min;
        public float max = max;
        public float dynamicMin = min;
        public float dynamicMax = max;

        private float _value = value;
        private bool _showRange;

        /// <summary>The number. Setting a value outside the range extends the range. The range of the slider follows the value.</summary>
        public float Value
        {
            readonly get => _value;
            set
            {
                (min, max, _value) = (Math.Min(min, value), Math.Max(max, value), value);
                UpdateRange();
            }
        }

        /// <summary>Centres the slider's range on the value and multiplies its width by a factor.</summary>
        public void UpdateRange(float by = 1)
        {
            // In a range of 0 to 100 with the value 50, a factor of 0.3 gives a half of 15 and a
            // slider from 35 to 65. With the value 10 it is clipped to 0 to 25, and the next call
            // starts from that smaller width.
            var half = by * 0.5f * (dynamicMax - dynamicMin);
            (dynamicMin, dynamicMax) = (Math.Max(min, _value - half), Math.Min(max, _value + half));
        }

        public readonly CfgEncoder Encode() =>
            new CfgEncoder().Add_IfNotEpsilon("m", min).Add_IfNotEpsilon("v", _value).Add_IfNotEpsilon("x", max);

        /// <summary>Reads all values. Missing ones are 0, since zeros aren't written.</summary>
        public void DecodeInternal(CfgData data)
        {
            // A lambda in a struct can't capture this, so a local value is filled. The constructor
            // then sets the slider's range anew.
            var read = default(DynamicRangeFloat);
            data.ToDelegate((tag, part) => read.DecodeTag(tag, part));
            this = new(read.min, read.max, read._value);
        }

        public void DecodeTag(string key, CfgData data)
        {
            if (key == "m")
                min = data.ToFloat();
            else if (key == "v")
                Value = data.ToFloat();
            else if (key == "x")
                max = data.ToFloat();
        }

        public void Inspect()
        {
            if ("><".TaviLabel().Click())
                UpdateRange(0.3f);
            // Writes the field and not Value, so that the slider's ends stay still while it is
            // dragged.
            tavi.Edit(ref _value, dynamicMin, dynamicMax);
            if ("<>".TaviLabel().Click())
                UpdateRange(3);
            if ((_showRange ? Icon.FoldedOut.ClickUnFocus("Hide Range") : Icon.Edit.ClickUnFocus("Edit Range")).Nl())
                _showRange = !_showRange;
            if (_showRange)
                InspectRange();
        }

        private void InspectRange()
        {
            TwGeneral.F("[{0} : {1}] - {2}", dynamicMin, dynamicMax, "Focused Range").TaviLabel().Nl();
            // Taken before the edits: raising min to 12 in a range of 0 to 10 moves max to 22. A
            // max below min pulls min down to it instead.
            var width = max - min;
            "Range: [".TaviLabel().Write();
            if (tavi.EditDelayed(ref min, 60))
                FitInto(min, min >= max ? min + width : max);
            "-".TaviLabel().Write();
            if (tavi.EditDelayed(ref max, 60))
                FitInto(Math.Min(min, max), max);
            "]".TaviLabel().Write();
            tavi.FullWindow.DocumentationClickOpen(
                "Use >< to shrink range around current value for more precision. And <> to expand range.", "About <> & ><");
            if (Icon.Refresh.Click().Nl())
                (dynamicMin, dynamicMax) = (min, max);
            "Tap Enter to apply Range change in the field (will Clamp current value)".TaviLabel().WriteHint();
        }

        /// <summary>
        /// The first bound must not exceed the second, or Math.Clamp throws. The range is set
        /// first, so the setter finds the clamped value inside it and only refits the slider: with
        /// 0 to 100 and the value 80, a new max of 50 makes the value 50.
        /// </summary>
        private void FitInto(float from, float to)
        {
            (min, max) = (from, to);
            Value = Math.Clamp(_value, from, to);
            if (dynamicMax - dynamicMin < MinWidth)
                (dynamicMin, dynamicMax) = (Math.Max(from, dynamicMin - MinWidth), Math.Min(to, dynamicMax + MinWidth));
        }
    }
}
