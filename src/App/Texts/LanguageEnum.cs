namespace Fletchwise.App.Texts;

/// <summary>What the player reads. The numbers are stored.</summary>
public enum LanguageEnum { Chinese, English, Japan }
