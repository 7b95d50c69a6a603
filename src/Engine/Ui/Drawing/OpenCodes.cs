using System.Text;

namespace Vantor.Engine.Ui;

/// <summary>The colours and styles that stand open at a place of a text.</summary>
sealed class OpenCodes(FontStyle own)
{
    readonly List<Color32> colors = [];
    readonly int[] styles = new int[4];

    public Color32? Color => colors.Count == 0 ? null : colors[^1];

    public FontStyle Style
    {
        get
        {
            var style = own;
            for (var i = 0; i < styles.Length; i++)
                if (styles[i] > 0) style |= (FontStyle)(1 << i);
            return style;
        }
    }

    public void Apply(Markup.Code code)
    {
        var style = System.Numerics.BitOperations.Log2((uint)code.Style | 1);
        if (code.Kind == Markup.CodeKind.Color) colors.Add(code.Color);
        else if (code.Kind == Markup.CodeKind.Style) styles[style]++;
        else if (code.Kind == Markup.CodeKind.StyleEnd && styles[style] > 0) styles[style]--;
        else if (code.Kind == Markup.CodeKind.ColorEnd && colors.Count > 0) colors.RemoveAt(colors.Count - 1);
    }

    /// <summary>The codes that put another text into this state.</summary>
    public string Text
    {
        get
        {
            var text = new StringBuilder();
            foreach (var color in colors) text.Append($"[{color.R:X2}{color.G:X2}{color.B:X2}]");
            for (var i = 0; i < styles.Length; i++)
                for (var open = styles[i]; open > 0; open--) text.Append('[').Append("bius"[i]).Append(']');
            return text.ToString();
        }
    }
}
