using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Ear;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

public class TextInputTests
{
    public TextInputTests() => SitDown();

    static TextInput Add()
    {
        var input = Kit.Input("input", "Your name", 0, 0, 300);
        Scenes.Add(input);
        Frame();
        return input.Get<TextInput>()!;
    }

    [Fact]
    public void Typing_tells_each_letter_and_only_return_submits()
    {
        var input = Add();
        input.Changed.Add(() => Told.Add(input.Value));
        input.Submitted.Add(() => Told.Add("submit " + (TextInput.Current == input)));
        Input.Feed.Type("t");                        // the key that opens it is no letter
        Input.Feed.Tap(Key.Return);
        Input.Feed.Click(Pixel(0, 0));
        Frame();
        input.HasFocus = true;
        Frame();
        Assert.Equal(input, TextInput.Focused);
        Assert.True(Input.Typing);

        Input.Feed.Type("ab");
        Frame();
        Input.Feed.Tap(Key.Return);
        Frame(2);
        Assert.Equal(["a", "ab", "submit True"], Told);

        Told.Clear();
        Input.Feed.Click(Pixel(0, 200));
        Frame(2);
        Assert.Null(TextInput.Focused);
        Assert.False(Input.Typing);
        Assert.Empty(Told);
    }

    [Fact]
    public void The_return_that_submits_reaches_nobody_else_in_its_frame()
    {
        var input = Add();
        input.Submitted.Add(() => input.HasFocus = false);
        Scenes.Add(new SceneObject("game") { Parts = { new KeyWitness() } });
        input.HasFocus = true;
        Frame();
        Input.Feed.Tap(Key.Return);
        Frame(2);
        Assert.Null(TextInput.Focused);
        Assert.Empty(Told);
        Input.Feed.Tap(Key.Return);
        Frame();
        Assert.Equal(["return"], Told);
    }

    [Fact]
    public void Text_is_edited_marked_and_copied()
    {
        var input = Add();
        input.Value = "one two";
        input.HasFocus = true;
        Frame();
        Tap(Key.Backspace);
        Tap(Key.Home);
        Tap(Key.Delete);
        Type("O");
        Assert.Equal("One tw", input.Value);

        Tap(Key.Left, Key.LeftShift);
        Type("Мо");
        Assert.Equal("Моne tw", input.Value);

        Tap(Key.A, Key.LeftControl);
        Tap(Key.X, Key.LeftControl);
        Assert.Equal(("", "Моne tw"), (input.Value, Input.Clipboard));
        Tap(Key.V, Key.LeftControl);
        Assert.Equal("Моne tw", input.Value);

        foreach (var (x, written) in new[] { (-149, "x123"), (149, "123x") })         // before the first letter, behind the last
        {
            input.Value = "123";
            Input.Feed.Click(Pixel(x, 0));
            Frame(3);
            Type("x");
            Assert.Equal(written, input.Value);
            Frame(50);                                        // two clicks at once would mark all
        }
    }

    /// <summary>"&lt;" is the backspace, "^" leads to the beginning. A slow machine shows few frames, and hears much in each.</summary>
    [Theory]
    [InlineData("ab<c", "ac")]
    [InlineData("abc<<<d", "d")]
    [InlineData("ab<^c<d", "da")]
    public void What_is_typed_within_one_frame_keeps_its_order(string typed, string written)
    {
        var input = Add();
        input.HasFocus = true;
        Frame();
        foreach (var sign in typed)
            if (sign is '<' or '^') Input.Feed.Tap(sign == '<' ? Key.Backspace : Key.Home);
            else Input.Feed.Type($"{sign}");
        Frame(20);
        Assert.Equal(written, input.Value);
    }

    [Fact]
    public void Whole_words_are_passed_deleted_and_marked()
    {
        var input = Add();
        (input.Value, input.HasFocus) = ("one two  three", true);
        Frame();
        Tap(Key.Left, Key.LeftControl);
        Type("|");
        Tap(Key.Backspace, Key.LeftControl);
        Assert.Equal("one two  three", input.Value);
        Tap(Key.Backspace, Key.LeftControl);
        Assert.Equal("one three", input.Value);
        Tap(Key.Home);
        Tap(Key.Right, Key.LeftControl);
        Type("|");
        Tap(Key.End);
        Type("|");
        Assert.Equal("one |three|", input.Value);

        Click(0, 0);
        Click(0, 0);                                          // marks all
        Type("x");
        Assert.Equal("x", input.Value);
        input.Value = "drag";
        Frame(50);
        Point(-149, 0);
        Input.Feed.Down(Key.Pointer0);
        Frame();
        Point(0, 0);
        Point(149, 0);
        Input.Feed.Up(Key.Pointer0);
        Frame();
        Type("y");
        Assert.Equal("y", input.Value);
    }

    [Fact]
    public void A_secret_is_neither_shown_nor_copied()
    {
        var input = Add();
        (input.Secret, input.Value, input.HasFocus, Input.Clipboard) = (true, "pass", true, "before");
        Frame();
        Assert.Equal(4, input.Label!.Text.Length);
        Assert.DoesNotContain('a', input.Label.Text);
        Tap(Key.A, Key.LeftControl);
        Tap(Key.C, Key.LeftControl);
        Tap(Key.X, Key.LeftControl);
        Assert.Equal(("pass", "before"), (input.Value, Input.Clipboard));
    }

    [Fact]
    public void No_text_is_longer_than_its_limit()
    {
        var input = Add();
        (input.Limit, input.Value) = (5, "abcdefg");
        Assert.Equal("abcde", input.Value);
        input.HasFocus = true;
        Frame();
        Tap(Key.Backspace);
        Tap(Key.Backspace);
        Input.Clipboard = "123456";
        Tap(Key.V, Key.LeftControl);
        Assert.Equal("abc12", input.Value);
    }

    [Fact]
    public void Only_who_is_typed_into_shows_it()
    {
        var input = Add();
        Assert.False(input.FocusMark!.Active);
        input.HasFocus = true;
        Frame();
        Assert.True(input.FocusMark.Active);
        var other = Add();
        other.HasFocus = true;
        Frame();
        Assert.Equal((false, true), (input.FocusMark.Active, other.FocusMark!.Active));
        Tap(Key.Escape);
        Assert.False(other.FocusMark.Active);
        Assert.Null(TextInput.Focused);
    }

    [Fact]
    public void A_character_of_two_halves_stays_whole()
    {
        var input = Add();
        (input.Limit, input.HasFocus) = (4, true);
        Frame();
        Type("a😀b😀");
        Assert.Equal("a😀b", input.Value);
        Tap(Key.Left);
        Tap(Key.Left);
        Tap(Key.Right);
        Tap(Key.Backspace);
        Assert.Equal("ab", input.Value);
    }

    [Theory]
    [InlineData(InputValidation.None, "-1.5 Ёж's [b]", "-1.5 Ёж's [b]")]
    [InlineData(InputValidation.Integer, "-1-2.5a", "-125")]
    [InlineData(InputValidation.Float, "-1.5.2-a", "-1.52")]
    [InlineData(InputValidation.Alphanumeric, "Ёж 12_a!", "Ёж12a")]
    [InlineData(InputValidation.Username, "Ёж 12_A!", "ёж12a")]
    [InlineData(InputValidation.Name, " ANNA  o'neill-бах 7", "Anna O'Neill-Бах ")]
    public void Typed_or_pasted_only_what_is_valid_is_taken(InputValidation validation, string text, string taken)
    {
        var input = Add();
        (input.Validation, input.HasFocus) = (validation, true);
        Frame();
        Type(text);
        Assert.Equal(taken, input.Value);
        input.Value = "";
        Input.Clipboard = text + "\n";
        Tap(Key.V, Key.LeftControl);
        Assert.Equal(taken, input.Value);
    }

    [Fact]
    public void A_long_text_stands_in_smaller_letters_and_then_ends_in_dots_until_somebody_types_at_its_end()
    {
        var input = Add();
        var label = input.Label!;
        input.Value = "a text somewhat longer than its field";
        Assert.False(label.Block.Cut);
        Assert.InRange(label.PrintedSize.X, 200, 276);
        input.Value = "a text that is much longer than the field in which it stands, however small it may be written there";
        Assert.True(label.Block.Cut);
        input.HasFocus = true;
        Frame();
        Assert.EndsWith(label.Text, input.Value);
        Assert.InRange(label.PrintedSize.X, 100, 300);
    }

    sealed class KeyWitness : Component
    {
        protected override void OnUpdate()
        {
            if (Input.Pressed(Key.Return) && !Input.Typing) Told.Add("return");
        }
    }
}
