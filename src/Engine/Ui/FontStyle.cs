namespace Vantor.Engine.Ui;

[Flags]
public enum FontStyle { Normal = 0, Bold = 1, Italic = 2, Underlined = 4, Struck = 8 }
