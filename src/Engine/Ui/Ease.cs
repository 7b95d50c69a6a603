namespace Vantor.Engine.Ui;

public enum Ease { Linear, In, Out, InOut, Bounce, Overshoot }
