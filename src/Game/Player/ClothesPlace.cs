namespace Vantor.Game;

/// <summary>Where clothes hang on a body. <see cref="InventoryScript.clothesTransforms"/> has the bone of each.</summary>
public enum ClothesPlace { head, rhand, lhand, rshoulder, lshouder, rfoot, lfoot, spine, body, rforearm, lforearm, nimb }
