namespace Vantor.Game;

/// <summary>Something that flies and can be set off on its way.</summary>
public interface IExplosive
{
    void Detonate();
}
