namespace Vantor.Game;

/// <summary>The languages, by the names of their files.</summary>
public enum LocaleEnum { BAD = -1, en_US, ru_RU, pt_PT, fr_FR, es_ES, tr_TR }
