namespace Vantor.Game;

/// <summary>One of the three parts of a daily task.</summary>
/// <param name="kind">The family of weapons, where the type asks for one.</param>
public readonly record struct SubTaskDesc(SubTaskType type, int kind, int target)
{
    /// <summary>Reads "a15" or "b3:8": the letter is the type. What cannot be read is never reached.</summary>
    public static SubTaskDesc Parse(string code)
    {
        var numbers = code.Length > 1 ? code[1..].Split(':') : [""];
        var target = TryConvert.ToInt32(numbers[^1]);
        return new((SubTaskType)(code.FirstOrDefault('a') - 'a'), numbers.Length > 1 ? TryConvert.ToInt32(numbers[0]) : 0, target > 0 ? target : int.MaxValue);
    }
}
