namespace Vantor.Game;

/// <summary>The account that the player is signed in with: 6 that of the games service, 7 a guest's.</summary>
public enum snType { pcStore = 1, vk = 2, ok = 3, fb = 4, mm = 5, gpg = 6, mobile = 7, ios = 8 }
