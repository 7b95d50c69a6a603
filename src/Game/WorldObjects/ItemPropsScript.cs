using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What every map item carries.</summary>
public class ItemPropsScript : Component
{
    /// <summary>x + z * 256 + y * 65536 of the cell it stands in.</summary>
    public int id;

    /// <summary>The item number of its template.</summary>
    public int type;

    /// <summary>The state of the item; doors keep 0 while closed.</summary>
    public int state;

    /// <summary>What it is to move through the cell in which the item stands.</summary>
    public CubePhys phys;

    /// <summary>A player who stands before the item can use it.</summary>
    public bool canActivate;

    /// <summary>The key of the text that says what using it does.</summary>
    public string offer = "ui_use";

    /// <summary>The light it gives off; none while black.</summary>
    public Color lightColor = Color.Clear;

    public ItemPlaceType placeType;
}
