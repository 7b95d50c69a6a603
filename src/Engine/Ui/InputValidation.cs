namespace Vantor.Engine.Ui;

/// <summary>The characters that a text input takes.</summary>
public enum InputValidation
{
    None,
    Integer,
    Float,

    /// <summary>Letters of any alphabet and digits.</summary>
    Alphanumeric,

    /// <summary>Lower-case letters and digits.</summary>
    Username,

    /// <summary>Letters with a capital at the beginning of each word.</summary>
    Name,
}
